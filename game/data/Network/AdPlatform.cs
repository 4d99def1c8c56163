namespace com.qorv.Ads;

/// <summary>The networks that can show rewarded videos.</summary>
public enum AdPlatform { None = -1, NetworkA, OfferwallNetwork, NetworkB }

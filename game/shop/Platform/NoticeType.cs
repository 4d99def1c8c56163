namespace Tessaron.Util;

/// <summary>What the game reminds players of. The numbers are kept on the device.</summary>
public enum NoticeType { None, StaminaMax, GetFreeGem, GetFreeGold, GetFreeGacha, PunitiveComplete }

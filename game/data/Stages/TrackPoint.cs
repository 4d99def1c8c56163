namespace Tessaron.Define;

/// <summary>When a try of a quest counts.</summary>
public enum TrackPoint { Entry, Clear }

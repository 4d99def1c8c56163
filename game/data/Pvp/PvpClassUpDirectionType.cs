namespace Tessaron.Define;

/// <summary>What a new league has made of the player's class.</summary>
public enum PvpClassUpDirectionType { None, RankStay, RankUp, RankDown, RankTop, NonParticipationStay, NonParticipationDown }

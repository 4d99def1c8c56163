/*
 * Builds the smallest replay data for a given seed, with the current replay version and one level
 * 1 deck character on each side.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>The least that a duel leaves behind.</summary>
static class SoundReplay
{
    public static PvpReplayLogData Create(int seed) =>
        new() { ReplayVersion = PvpReplayCheck.ReplayVersion, Seed = seed, OwnData = CreateSide(), MatchPlayerData = CreateSide() };

    static PvpUserData CreateSide() => new() { DeckCharacterData = new DeckCharacterData { Level = 1 } };
}

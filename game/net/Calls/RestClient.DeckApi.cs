namespace Tessaron.Network;

using R3;

public static partial class RestClient
{
    /// <summary>The decks that players show each other.</summary>
    public static class DeckApi
    {
        /// <param name="deckData">A record as text, like the potentials.</param>
        public static Observable<ResultData> SaveDeckInfo(string deckData, int characterId, int characterLevel, string potentialData, bool isBackGround) =>
            Post("/users/deck/update", new() { ["deck"] = deckData, ["cid"] = characterId, ["clv"] = characterLevel, ["potent"] = potentialData }, isBackGround);

        public static Observable<ResultData> GetDeckInfo(string userId) => Post("/users/deck/get", new() { ["fid"] = userId });
    }
}

namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Both sides of a match may have chosen the same hero: the other one is blue then, wherever one sees him.</summary>
static class TwinLivery
{
    /// <summary>Hair, hood and clothes, whatever a hero wears.</summary>
    static readonly Dye dye = new("red pink gold leaf teal violet", "blue");

    /// <summary>For the hero of the other side. Null when he looks different anyway.</summary>
    public static Dye? Find(PvpUserData watched, PvpUserData other) => ModelOf(watched) == ModelOf(other) ? dye : null;

    static string? ModelOf(PvpUserData player) => BattleUtility.I.GetCharacterData(player.DeckCharacterData.Id)?.ModelName;
}

namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>Both sides of a match may have chosen the same hero: the other one is blue then, wherever one sees him.</summary>
static class TwinLivery
{
    /// <summary>Hair, hood and clothes, whatever most heroes wear.</summary>
    static readonly Dye dye = new("red pink gold leaf teal violet", "blue");

    /// <summary>For the hero of the other side. Null when he looks different anyway.</summary>
    public static Dye? Find(PvpUserData watched, PvpUserData other) => ModelOf(watched) == ModelOf(other) ? FindDye(ModelOf(other)) : null;

    /// <summary>Some are blue already, or wear little of that: the table of liveries says what changes on them.</summary>
    internal static Dye FindDye(string? model) =>
        model != null && FigureKit.FindName(model) is { } figure && EnemyLivery.FindDye(figure, MemberType.Player) is { } own ? own : dye;

    static string? ModelOf(PvpUserData player) => BattleUtility.I.GetCharacterData(player.DeckCharacterData.Id)?.ModelName;
}

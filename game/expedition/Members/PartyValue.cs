/*
 * Picks the text and colour for the value below a hero from the sort type: drop rate, move speed,
 * or else the hero's success at the stage. Seats and list cells both call Show, so a hero reads
 * the same in either. Only success can be coloured, by Tell and ColorOf.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Writes below a hero the value by which the list is sorted.</summary>
static class PartyValue
{
    /// <summary>
    /// A sort type other than DropRate and MoveSpeed shows the success, so a new order falls there
    /// until it gets a case of its own.
    /// </summary>
    public static void Show(Label label, EventStageNameData stage, UserCharacterData hero, int sortType)
    {
        var rules = PunitiveForceDataManager.I;
        (label.Text, label.Color) = (CharacterPunitiveForceSortType)sortType switch
        {
            CharacterPunitiveForceSortType.DropRate => (rules.GetCharacterDropRate(hero).ToString(), Color.White),
            CharacterPunitiveForceSortType.MoveSpeed => (rules.GetMove(hero).ToString(), Color.White),
            _ => Tell(rules.GetCharacterSuccess(stage, hero)),
        };
    }

    /// <summary>An arrow tells whether the hero's attribute helps there.</summary>
    static (string, Color) Tell((int Strength, Sign Sign, Attribute Attribute) success) => success.Sign switch
    {
        Sign.Plus => ($"{Thousands.Write(success.Strength)}↑", ColorOf(success.Attribute)),
        Sign.Minus => ($"{Thousands.Write(success.Strength)}↓", ColorOf(success.Attribute)),
        _ => (Thousands.Write(success.Strength), Color.White),
    };

    static Color ColorOf(Attribute attribute) => attribute switch
    {
        Attribute.Fire => ColorDefine.PunitiveForceFire,
        Attribute.Tree => ColorDefine.Tree,
        Attribute.Water => ColorDefine.Water,
        Attribute.Light => ColorDefine.Light,
        Attribute.Dark => ColorDefine.Dark,
        _ => Color.White,
    };
}

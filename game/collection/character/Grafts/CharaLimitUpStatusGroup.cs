/*
 * Fills in the hero's level and four values and, beside each value, what one more graft would add.
 * SetStatus and SetLmitUpAnimation both run Show and differ only in the delegate that writes a
 * number, at once or counting up. Show reads the hero held by CharacterDetailSingleManager and
 * hands the values on to SetUpStatus, which computes them one graft further and shows the
 * differences.
 */
namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>What the hero is worth, and what the next graft adds.</summary>
public sealed class CharaLimitUpStatusGroup : CharaStatusGroupBase
{
    const string Format = Thousands.Format;

    [Field] Label lvText;
    [Field] TextAnim hpText, atkText, luckText, moveText;
    [Field] Label hpUpText, atkUpText, luckUpText, moveUpText;

    public void SetStatus() => Show((text, value) => text.SetText(value, Format));

    /// <summary>The values count up to what they are now.</summary>
    public void SetLmitUpAnimation() => Show((text, value) => text.ChangeValue(value, format: Format));

    public void SetUpStatus(int hpBefore, int atkBefore, int luckBefore, int moveBefore)
    {
        var (master, user) = (CharacterDetailSingleManager.I.CharacterData, CharacterDetailSingleManager.I.UserCharacterData);
        bool isMax = CharacterLevelLimitDataManager.I.GetLimitUpData(master, user, out _);
        // After the last graft the count stays as it is. Before that, a hero grafted twice is
        // computed at 3, and each gain is that result minus the value passed in.
        var (_, hp, atk, luck, move) = GetStatus(master, isMax ? user.OverLimitCount : user.OverLimitCount + 1);
        CharaStatusGroupLvUp.ShowGain(hpUpText, hp - hpBefore);
        CharaStatusGroupLvUp.ShowGain(atkUpText, atk - atkBefore);
        CharaStatusGroupLvUp.ShowGain(luckUpText, luck - luckBefore);
        CharaStatusGroupLvUp.ShowGain(moveUpText, move - moveBefore);
    }

    void Show(Action<TextAnim, int> show)
    {
        var (lv, hp, atk, luck, move) = GetStatus(CharacterDetailSingleManager.I.CharacterData);
        lvText.Text = lv.ToString(CultureInfo.InvariantCulture);
        show(hpText, hp);
        show(atkText, atk);
        show(luckText, luck);
        show(moveText, move);
        SetUpStatus(hp, atk, luck, move);
    }
}

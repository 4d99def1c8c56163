/*
 * Shows one value of an owned hero and the step that the next seed brings. SetStatus and SetUpView
 * share Show and differ in how the number is written, at once or counting up over CountTime.
 */
namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>A value of the hero, and what the next seed adds.</summary>
public sealed class StatusUpBar : Component
{
    const string Format = Thousands.Format;
    const float CountTime = 0.5f;

    [Field] CommonTextAnim valueText;
    [Field] Label plusText, nameText;

    /// <summary>Shows it at once.</summary>
    public void SetStatus(CharacterData master, SeedStatus seedStatus) => Show(master, seedStatus, value => valueText.SetText(value, Format));

    /// <summary>The value counts up.</summary>
    public void SetUpView(CharacterData master, SeedStatus seedStatus) =>
        Show(master, seedStatus, value => valueText.ChangeValue(value, time: CountTime, format: Format));

    /// <summary>
    /// Runs one formula at the present seed count and at one more, with level and grafts unchanged,
    /// so the difference is the seed's alone. It also writes the name label. Anything but Hp and
    /// Attack is treated as luck.
    /// </summary>
    public (int Value, string Increase) GetStatusValue(CharacterData master, SeedStatus seedStatus)
    {
        var user = CharacterBehaviourManager.I.GetUserCharaData(master.Id);
        float seed = CharacterBehaviourManager.I.GetSeedValue(seedStatus);
        (int count, string name, Func<int, float> valueAt) = seedStatus switch
        {
            SeedStatus.Hp => (user.UpCountHp, "0", up => Define.GetCharacterHp(master, user.Level, user.OverLimitCount, up, seed)),
            SeedStatus.Attack => (user.UpCountAttack, "4", up => Define.GetCharacterAttack(master, user.Level, user.OverLimitCount, up, seed)),
            _ => (user.UpCountLuck, "2", (Func<int, float>)(up => Define.GetCharacterLuck(master, user.Level, user.OverLimitCount, up, seed))),
        };
        nameText.Text = Localization.GetText(LocalizeSheet.Common, $"CharacterStatusList_{name}", -1);
        int value = (int)valueAt(count);
        // Both results are cut to whole numbers before subtracting, so the step fits the numbers
        // on screen: 100.6 growing to 102.2 gives 102 - 100 = +2. A full pot gives an empty text.
        return (value, count == CharacterDetailSingleManager.StatusUpMaxTimes ? "" : string.Create(CultureInfo.InvariantCulture, $"+{(int)valueAt(count + 1) - value}"));
    }

    void Show(CharacterData master, SeedStatus seedStatus, Action<int> showValue)
    {
        // For a hero the player doesn't have, the bar keeps what it showed before.
        if (!CharacterBehaviourManager.I.CheckCharaIsHave(master.Id))
            return;
        var (value, increase) = GetStatusValue(master, seedStatus);
        showValue(value);
        plusText.Text = increase;
    }
}

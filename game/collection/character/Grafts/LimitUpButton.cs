namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads to the hero's next graft, and counts the twins for it.</summary>
public sealed class LimitUpButton : CommonButton
{
    internal const string MaxText = $"<color={CharacterBehaviourManager.LimitColorYellow}>MAX</color>";

    /// <summary>All about the next graft; hidden after the last one.</summary>
    [Field] SceneObject obj;
    [Field] SceneObject maxImage;

    [Field] Label costText, countText;

    /// <summary>How often the hero was grafted; nothing for never.</summary>
    [Field] SceneObject limitObj;

    public void SetLimitView()
    {
        var (master, user) = (CharacterDetailSingleManager.I.CharacterData, CharacterDetailSingleManager.I.UserCharacterData);
        bool isMax = CharacterLevelLimitDataManager.I.GetLimitUpData(master, user, out var next);
        maxImage.IsActiveSelf = isMax;
        obj.IsActiveSelf = !isMax;
        countText.Text = string.Create(CultureInfo.InvariantCulture, $"+{user.OverLimitCount}");
        limitObj.IsActiveSelf = user.OverLimitCount > 0;
        if (!isMax)
            costText.Text = TwinsText(user.HaveCount, next.ChararCount);
    }

    /// <summary>The twins for the next graft.</summary>
    internal static string TwinsText(CharacterData master, UserCharacterData user) =>
        CharacterLevelLimitDataManager.I.GetLimitUpData(master, user, out var next) ? MaxText : TwinsText(user.HaveCount, next.ChararCount);

    /// <summary>Yellow when there are enough.</summary>
    internal static string TwinsText(int have, int need)
    {
        string color = have < need ? CharacterBehaviourManager.LimitColorWhite : CharacterBehaviourManager.LimitColorYellow;
        return string.Create(CultureInfo.InvariantCulture, $"<color={color}>{have}</color>/{need}");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetClick(CharacterDetailSingleManager.I.OpenCharaLimitUpDialog);
        CharacterDetailSingleManager.I.OnDataChangeEvent += SetLimitView;
    }
}

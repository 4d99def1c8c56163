namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// Growing: what all ways to it have in common.
public sealed partial class CharacterDetailSingleManager
{
    const string AllianceOpen = "Open";

    /// <summary>Leads to the board on which alliance points are spent; comes when there are enough for something.</summary>
    [Field] SceneObject allianceBoostObj;

    [Field] CanvasGroup allianceBoostCanvasGroup;
    [Field] CommonButton allianceBoostButton;
    [Field] Animator allianceBoostAnimator;
    [Field] NoticeControllerAllianceBoost allianceBoostNoticeIcon;

    /// <summary>Takes the costs and changes the hero, both at one stroke. Then everything shows it.</summary>
    /// <param name="points">The alliance points that it brings.</param>
    /// <param name="missions">Tells the missions what has happened.</param>
    /// <returns>False, and nothing has changed, if something is missing.</returns>
    public bool Grow(IList<ItemPatternData> costs, Action<UserCharacterData> change, int points, Action? missions)
    {
        var user = UserCharacterData;
        bool isPaid = ItemPatternBehaviourManager.I.Pay(costs, () =>
        {
            change(user);
            DataStore.Character.SaveCharacter(user);
            DataStore.AllianceBoost.AddAlliancePoint(points);
            missions?.Invoke();
        });
        CallDataChangeEvent();
        if (!isPaid)
            return false;
        Director.I.UserCommon.SetCombatPoint();
        OpenApRewardDialog(points);
        return true;
    }

    /// <summary>Says so if the hero is away.</summary>
    public bool RefuseIfAway()
    {
        if (IsPunitiveForceSortieing)
            Refuse(Text("PunitiveForce", 24));
        return IsPunitiveForceSortieing;
    }

    /// <summary>
    /// Lets a button make the hero grow. It can't be pressed while something is missing, and says so. While he is away it only looks
    /// like that: its answer is why, for keys, too.
    /// </summary>
    /// <param name="missing">The name of that; null if all is there.</param>
    public void SetCanGrow(CommonButton button, string? missing)
    {
        button.IsEnable = missing == null || IsPunitiveForceSortieing;
        button.Get<ButtonLook>()!.SetStone(IsPunitiveForceSortieing);
        button.Refused = () => Director.I.Dialog.OpenTipsDialog(Format("CommonList", 20, missing!), Color.White);
    }

    /// <summary>Leads to the shop, too.</summary>
    public void RefuseForGold() => Director.I.Dialog.OpenDialog(
        Format("CommonList", 20, Localization.GetText(LocalizeSheet.Define, "ItemTypeList", (int)ItemType.Money)), Text("CommonList", 45),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), () => header.OpenGoldShop(null));

    /// <summary>Shows in passing the points that were just added.</summary>
    public void OpenApRewardDialog(int ponit)
    {
        if (ponit < 1)
            return;
        allianceBoostObj.IsActiveSelf = false;
        string owned = $"<color=#0F144D>{ItemPatternBehaviourManager.GetOwnedText(DataStore.AllianceBoost.GetAlliancePoint())}</color>";
        var cutIn = Director.I.Dialog.OpenCutInRewardDialog(Text("AllianceBoost", 0), owned, ItemType.Special, (int)ItemKind.AlliancePoint, ponit);
        cutIn.SetCloseAction(() =>
        {
            cutIn.SetCloseAction(null);
            if (this.IsAlive())
                ShowAllianceBoost();
        });
    }

    internal static void Refuse(string text) => Director.I.Dialog.OpenDialog(Text("CommonList", 5), text, Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);

    internal static string Text(string key, int index) => Localization.GetText(LocalizeSheet.MainMenu, key, index);

    internal static string Format(string key, int index, params object[] values) => string.Format(CultureInfo.InvariantCulture, Text(key, index), values);

    /// <summary>From the board itself nothing has to lead there.</summary>
    void ShowAllianceBoost()
    {
        if (Director.I.Scene.CheckScene(SceneName.AllianceBoost) || !allianceBoostNoticeIcon.CheckData())
            return;
        allianceBoostObj.IsActiveSelf = true;
        allianceBoostAnimator.Play(AllianceOpen);
    }
}

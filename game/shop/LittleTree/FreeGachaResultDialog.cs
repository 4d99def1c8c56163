namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The Little Tree drops its gifts, one a tap. At the end all of them are shown at once.</summary>
public sealed class FreeGachaResultDialog : CommonDialog
{
    const string Close = "Close", Disappear = "Disappear", Fall = "Fall", TouchChara = "TouchChara", TouchItem = "TouchItem", TouchRare = "TouchRare", WaitDark = "WaitDark";

    [Field] CommonItemIcon item, changeItemIcon;

    /// <summary>Holds what fell, and pops up anew with each gift.</summary>
    [Field] SceneObject itemObj;

    [Field] Label count, changeItemTips;
    [Field] SceneObject countObj, changeObj;
    [Field] Figure skeleton;

    /// <summary>Hang on the tree, in the order in which they fall.</summary>
    [Field] SceneObject[] gifts;

    Prizes prizes = null!;
    int nowIndex;

    /// <summary>What follows when the tree has come to rest; a tap doesn't wait for that.</summary>
    Action? afterMotion;

    /// <summary>What the tree does after the present motion, in any case.</summary>
    Action? atRest;

    /// <param name="closeCallBack">Called when everything was seen.</param>
    public void SetDataAndOpen(Prizes found, Action? closeCallBack)
    {
        prizes = found;
        itemObj.IsActiveSelf = countObj.IsActiveSelf = false;
        SetCloseAction(() =>
        {
            // Whoever leaves before the last gift hasn't seen them all.
            if (nowIndex < prizes.Views.Length)
                ItemPatternBehaviourManager.I.OpenRewardDailog([.. prizes.Kept], null, closeCallBack, isUpdateTextManual: false);
            else
                ItemPatternBehaviourManager.I.OpenKnownReward([.. prizes.Kept], null, closeCallBack, isUpdateTextManual: false);
            Object.Destroy();
        });
        OpenDialog();
        Play(Fall, ShowItem);
    }

    /// <summary>A tap.</summary>
    public void OnClickNext()
    {
        if (afterMotion is { } next)
        {
            afterMotion = null;
            next();
        }
        else if (++nowIndex < prizes.Views.Length)
            ShowItem();
        else
            Play(Close, CloseDialog);
    }

    public void ShowItem()
    {
        var view = prizes.Views[nowIndex];
        countObj.IsActiveSelf = true;
        count.Text = $"{nowIndex + 1}/{prizes.Views.Length}";
        gifts[nowIndex].IsActiveSelf = false;
        item.SetData(view);
        item.SetCountHideOne(view.count, "× {0}");
        // Switched on again, it pops up again.
        itemObj.IsActiveSelf = false;
        itemObj.IsActiveSelf = true;
        changeObj.IsActiveSelf = prizes.Over[nowIndex].Count > 0;
        if (changeObj.IsActiveSelf)
        {
            var wax = prizes.ChangeItem(nowIndex);
            changeItemIcon.SetData(wax);
            changeItemTips.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CharaChangeToItemTips", -1), wax.name);
        }
        Director.I.Sound.PlaySe(GetRaritySeName(view.type, view.rare));
        bool isLast = nowIndex == prizes.Views.Length - 1;
        skeleton.Player.Set(view.rare > Rarity.Rare ? TouchRare : view.type == ItemType.Character ? TouchChara : TouchItem, false);
        atRest = () =>
        {
            if (isLast)
                Sleep();
            else
                skeleton.Player.Set(FreeGachaDialog.WaitShineAnimationName, true);
        };
    }

    /// <summary>Each find sounds by its rarity.</summary>
    public static SeDefine GetRaritySeName(ItemType type, Rarity rare) => (type, rare) switch
    {
        (ItemType.Money, _) => SeDefine.ManyGold,
        (ItemType.Gem, _) => SeDefine.GettingGem,
        (_, Rarity.Rare) => SeDefine.GachaGettingRareItem,
        (_, Rarity.SuperRare) => SeDefine.GachaGettingSuperRareItem,
        (_, Rarity.UltraRare or Rarity.Legendary) => SeDefine.GachaGettingSpecialSuperRareItem,
        _ => SeDefine.GachaGettingNormalItem,
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        tapAnywhereButton!.Clicked = OnClickNext;
        skeleton.Player.Completed += _ =>
        {
            var next = afterMotion ?? atRest;
            afterMotion = atRest = null;
            next?.Invoke();
        };
    }

    void Sleep()
    {
        skeleton.Player.Set(Disappear, false);
        atRest = () => skeleton.Player.Set(WaitDark, true);
    }

    void Play(string motion, Action then)
    {
        afterMotion = then;
        skeleton.Player.Set(motion, false);
    }
}

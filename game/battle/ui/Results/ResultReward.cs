namespace Tessaron.Battle.UI;

using Tessaron.Battle.Item;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>One find of a climb: it lies there, or hops out of its chest.</summary>
public sealed class ResultReward : Component
{
    [Field] Animator treasureAnimator;

    /// <summary>Shut and open.</summary>
    [Field] Image treasureImage, openTreasureImage;

    [Field] UtilCommonItemIcon rewardIcon;
    [Field] BattleButton weaponButton;
    [Field] SceneObject newImage;

    /// <summary>Turns behind the rarest finds.</summary>
    [Field] SceneObject sunBurst;

    Action? endCallback;

    public TreasureData TreasureData { get; private set; } = new();

    string OpeningState => $"{TreasureData.Rare}Treasure";

    /// <param name="callback">Called once, when it lies open.</param>
    /// <param name="onClickWeaponButton">Tells about a weapon.</param>
    public void SetStatus(TreasureData treasureData, Action callback, Action<int> onClickWeaponButton)
    {
        (TreasureData, endCallback) = (treasureData, callback);
        rewardIcon.Initialize(BattleUtility.I.WeaponDataList, BattleUtility.I.CharacterDataList, BattleUtility.I.ItemDataList, isRegistar: true);
        rewardIcon.SetData(treasureData.ItemType, treasureData.ItemID, treasureData.Quantity, isShowCountOne: false);
        weaponButton.Enabled = treasureData.ItemType == ItemType.Weapon;
        weaponButton.SetClick(() => onClickWeaponButton(treasureData.ItemID));
        ShowReward(!treasureData.IsTreasureBox);
        treasureImage.Object.IsActiveSelf = treasureData.IsTreasureBox;
        openTreasureImage.Object.IsActiveSelf = false;
        if (!treasureData.IsTreasureBox)
            return;
        treasureImage.Piece = $"chest-{(int)treasureData.Rare}";
        openTreasureImage.Piece = $"{treasureImage.Piece}-open";
    }

    /// <summary>What lay open before is done at once.</summary>
    public void OpenStart()
    {
        if (TreasureData.IsTreasureBox)
            Open(0);
        else
            EndCallback();
    }

    /// <summary>Lies open from now on, and tells nobody.</summary>
    public void AnimationEnd()
    {
        endCallback = null;
        if (TreasureData.IsTreasureBox)
            Open(1);
    }

    /// <summary>Called by the chest's motion.</summary>
    public void EndCallback()
    {
        var callback = endCallback;
        endCallback = null;
        callback?.Invoke();
    }

    /// <summary>Called by the chest's motion.</summary>
    public void PlaySe() => Director.I.Sound.PlaySe(TreasureData.Rare switch
    {
        DropRare.SuperRare => SeDefine.SupreRareTreasureOpen,
        DropRare.Rare => SeDefine.RareTreasureOpen,
        _ => SeDefine.NormalTreasureOpen,
    });

    protected override void OnDestroyed() => endCallback = null;

    void Open(float time)
    {
        ShowReward(true);
        openTreasureImage.Object.IsActiveSelf = true;
        treasureAnimator.Enabled = true;
        treasureAnimator.Play(OpeningState, time);
        treasureAnimator.Advance(0);
    }

    void ShowReward(bool isShown)
    {
        rewardIcon.Object.IsActiveSelf = isShown;
        newImage.IsActiveSelf = isShown && TreasureData.IsNewItem;
        sunBurst.IsActiveSelf = isShown && TreasureData.Rare == DropRare.SuperRare;
    }
}

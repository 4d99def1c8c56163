/*
 * Shows one treasure as a shut chest and plays its opening. SetStatus comes first: it fills in the
 * pictures and holds the motion at its start. OpenStart lets the motion run until it calls
 * EndCallback, which passes the turn on; AnimationEnd jumps to the last pose instead and drops the
 * waiting callback.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>A chest that a party has carried home. It hops open when its turn comes.</summary>
public sealed class PunitiveForceResultReward : Component
{
    [Field] Animator treasureAnimator;

    /// <summary>Shut and open.</summary>
    [Field] Image treasureImage, openTreasureImage;

    [Field] CommonItemIcon rewardIcon;

    /// <summary>Tells about a weapon.</summary>
    [Field] CommonScrollButton weaponButton;
    [Field] SceneObject newImage, sunBurst;

    Action? endAction;

    public PunitiveForceTreasureData TreasureData { get; private set; } = new();

    /// <summary>
    /// Built from the enum member's name, as in "SuperRareTreasure", so renaming a rarity means
    /// renaming the animator's state too.
    /// </summary>
    string OpeningState => $"{TreasureData.Rare}Treasure";

    /// <param name="endAction">Called once, when it lies open.</param>
    public void SetStatus(PunitiveForceTreasureData treasure, Action endAction)
    {
        (TreasureData, this.endAction) = (treasure, endAction);
        var (road, item) = (ItemPatternBehaviourManager.I, treasure.Item);
        treasureImage.Piece = $"chest-{(int)treasure.Rare}";
        // Reads back the name set just above, so the order matters: "chest-2" gives
        // "chest-2-open".
        openTreasureImage.Piece = $"{treasureImage.Piece}-open";
        rewardIcon.SetImageByTypePath(item.Type, treasure.ItemPath);
        rewardIcon.SetRare(item.Type, road.GetRare(item));
        rewardIcon.SetCountHideOne(item.Quantity, "×{0}");
        newImage.IsActiveSelf = treasure.IsNewItem;
        sunBurst.IsActiveSelf = treasure.Rare == DropRare.SuperRare;
        weaponButton.Enabled = false;
        weaponButton.SetClick(() => WeaponBehaviourManager.I.OpenDetailsDialog(item.Id));
        // Speed 0 keeps the chest shut at the first moment until OpenStart sets it going.
        Play(time: 0, speed: 0);
    }

    public void OpenStart()
    {
        weaponButton.Enabled = TreasureData.Item.Type == ItemType.Weapon;
        Play(time: 0, speed: 1);
    }

    /// <summary>Lies open from now on, and tells nobody.</summary>
    public void AnimationEnd()
    {
        // Cleared before the jump to the end, so that an EndCallback from the motion can't open
        // the next chest after a skip.
        endAction = null;
        weaponButton.Enabled = TreasureData.Item.Type == ItemType.Weapon;
        Play(time: 1, speed: 1);
    }

    /// <summary>Called by the chest's motion.</summary>
    public void PlaySe() => Director.I.Sound.PlaySe(TreasureData.Rare switch
    {
        DropRare.SuperRare => SeDefine.SupreRareTreasureOpen,
        DropRare.Rare => SeDefine.RareTreasureOpen,
        _ => SeDefine.NormalTreasureOpen,
    });

    /// <summary>Called by the chest's motion.</summary>
    public void EndCallback()
    {
        var action = endAction;
        // Emptied before the call, so a second EndCallback does nothing and a callback set during
        // the call survives.
        endAction = null;
        action?.Invoke();
    }

    protected override void OnDestroyed() => endAction = null;

    void Play(float time, float speed)
    {
        treasureAnimator.Speed = speed;
        treasureAnimator.Play(OpeningState, time);
        treasureAnimator.Advance(0);
    }
}

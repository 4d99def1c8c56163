/*
 * Trades a boon or a weapon for part of the hero's maximum hit points. Initialize must come first,
 * as it stores the hero and the end callback and wires the buttons; SelectStart then draws the
 * offer and opens the panel. Accepting and declining both finish in EventEnd, which hands
 * endCallback to the closing panel.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Somebody sells a boon or a weapon for a fifth of the hero's hit points, till the end of the climb.</summary>
public sealed class UnderworldMessengerChoose : SkillChooseEvent
{
    const float HitPointRate = 0.8f;

    [Field] Animator animator;
    [Field] GiftChoice choice;
    [Field] BattleButton okButton, cancelButton;
    [Field] Label nowHitPointText, nextHitPointText;
    [Field] SceneObject background, weaponCountGroupParent;

    PlayerObject playerObject = null!;
    BattlePanel panel = null!;
    Action? endCallback;

    /// <summary>Brings a weapon into the ring, and tells whether it went there.</summary>
    public event Action<PlayerWeaponData, Action<bool>>? GetWeapon;

    public override SceneObject Background => background;
    public override SceneObject WeaponCountGroupParent => weaponCountGroupParent;

    public void Initialize(
        PlayerObject playerObject, SpecialSkillManager specialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager, WeaponDetailDialog details, Action callback)
    {
        (this.playerObject, endCallback) = (playerObject, callback);
        choice.Initialize(specialSkillManager, playerWeaponDeckManager, details, SetSkillData);
        okButton.SetClick(ChooseEnd);
        cancelButton.SetClick(EventEnd);
    }

    public void SelectStart()
    {
        // Nobody pays with hit points for fewer of them.
        if (!choice.Offer(static skill => skill.SkillType != SkillType.LifeUp))
        {
            // Called directly, since the panel has not been opened and EventEnd would close it.
            endCallback?.Invoke();
            return;
        }
        nowHitPointText.Text = Thousands.Write(playerObject.MaxHitPoint);
        // The cast drops the fraction: an unfloored maximum of 101.5 gives 81.2 and shows 81,
        // while a floored 101 would give 80.8 and show 80.
        nextHitPointText.Text = Thousands.Write((int)(playerObject.UnFloorMaxHitPoint * HitPointRate));
        panel.Open(BattlePanel.FadeIn);
    }

    public void ChooseEnd() => choice.Take(GetWeapon, () =>
    {
        // Uses the same rate as the preview, and comes before the save so that the suspend data
        // can hold the lowered maximum.
        playerObject.MaxHitPointCompensation(HitPointRate, this);
        BattleUtility.I.SaveSuspendData();
        EventEnd();
    });

    public void EventEnd()
    {
        choice.CloseDetail();
        panel.Close(BattlePanel.FadeOut, endCallback);
    }

    protected override void OnCreated() => panel = new(this, animator);

    protected override void OnDestroyed()
    {
        panel.Clear();
        endCallback = null;
        GetWeapon = null;
    }
}

/*
 * Leads from a preview of the level up to its animation. Init wires the buttons once, and
 * SetDataAndOpen fills the dialog for each weapon. OK goes through WeaponUpManager.AskOnceMore to
 * LevelUp, which sets isConfirmed and sends the lights off; after their flight the skeleton plays
 * and then calls completeCallback. The back key can skip all that through AnimationSkip, which
 * goes straight to the same callback.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Shows what a weapon is about to eat, and what it gains. Once that is confirmed, the food flies into it as light.</summary>
public sealed class WeaponPowerUpDialog : CommonDialog
{
    /// <summary>Seconds in which the lights fly.</summary>
    public static readonly float AnimationTime = 0.5f;

    const string AnimationName = "Kyouka_End", PlayAnimationName = "Play", NoneAnimationName = "None";

    /// <summary>How far the lights may leave the straight way.</summary>
    const float MostBend = 3, LeastBend = 1;

    /// <summary>How large food is shown: the less there is, the larger.</summary>
    const float LargeFood = 124, MiddlingFood = 88, SmallFood = 68;

    [Field] CommonButton okButton;
    [Field] WeaponClickButton targetWeaponBtn;

    /// <summary>One in the template; more are copied when they are needed.</summary>
    [Field] List<WeaponClickButton> materialBtnList;
    [Field] LayoutGrid materialGroup;

    [Field] Label lvText, afterLvText, atkText, afterAtkText, atkHeaderText, afterAtkHeaderText, materialCountText, warningTips, weaponNameText;
    [Field] Image symbolImage;
    [Field] WeaponLightAnime pfbAniLight;
    [Field] CanvasFigure skeleton;
    [Field] Animator lvUpAnimator;

    readonly List<WeaponLightAnime> lightAnimeList = [];
    Action? completeCallback;
    Routine? animeCoro;
    /// <summary>
    /// Kept from opening until OK is tapped, so the question matches the warning on show.
    /// </summary>
    string cautionText = "";

    /// <summary>From then on it can't be taken back.</summary>
    bool isConfirmed;

    /// <param name="completeCallback">Called when the food has arrived; closes the dialog.</param>
    public void Init(Action completeCallback)
    {
        this.completeCallback = completeCallback;
        okButton.SetClick(OnClickOk);
        // Once confirmed, the button does nothing; the dialog is then left through
        // completeCallback.
        closeButton!.SetClick(() =>
        {
            if (!isConfirmed)
                CloseDialog();
        });
    }

    public void SetDataAndOpen(UserWeaponData target, int afterLv)
    {
        OpenDialog();
        isConfirmed = false;
        // Takes back what an earlier level up has left on the animator and the figure.
        lvUpAnimator.Play(NoneAnimationName);
        skeleton.Clear();
        var store = WeaponBehaviourManager.I;
        var row = store.GetWeapon(target.WeaponId);
        symbolImage.Sprite = WeaponSymbolLoader.I.GetSymbolImage(row.WeaponType);
        targetWeaponBtn.SetWeaponData(target);
        weaponNameText.Text = row.WeaponName;
        ShowMaterials(WeaponUpManager.I.MaterialsList);
        warningTips.Text = cautionText = WeaponUpManager.I.GetCautionTips();
        ShowChange(lvText, target.WeaponLevel, afterLvText, afterLv);
        // The later attack is reckoned with the present limit breaks, so the difference comes from
        // the level alone.
        ShowChange(atkText, store.GetAttack(target), afterAtkText, store.GetAttack(row, afterLv, target.LimitBreak));
        atkHeaderText.Text = afterAtkHeaderText.Text = Localization.GetText(LocalizeSheet.Common, "WeaponIconList", row.WeaponType == WeaponType.Shield ? 1 : 0);
    }

    public void RunLightAnime()
    {
        ClearLightAnime();
        foreach (var button in materialBtnList.Where(button => button.Object.IsActiveSelf))
        {
            // The light takes the button's place. Buttons are tested one by one as the loop
            // reaches them, so hiding this one doesn't drop a later one. ShowMaterials shows them
            // again at the next opening.
            button.Object.IsActiveSelf = false;
            // The copy hangs on another canvas, not on this dialog, so it is kept in
            // lightAnimeList to be destroyed from here.
            var light = pfbAniLight.Copy(CommonBehaviourManager.I.CanvasSecond);
            (light.Position, light.Object.Place.Rotation) = (button.Position, button.Object.Place.Rotation);
            light.Init(targetWeaponBtn.Object, MostBend, LeastBend, isCanParabola: true, isFixedHeight2: false, isMirror: true);
            lightAnimeList.Add(light);
        }
        animeCoro = StartRoutine(WaitRunOrbAnime());
    }

    public void ClearLightAnime()
    {
        // A light may be gone already; such a one is passed over.
        foreach (var light in lightAnimeList)
            light.Alive()?.Object.Destroy();
        lightAnimeList.Clear();
    }

    public void AnimationSkip()
    {
        // Stopped first: a routine still waiting would otherwise play the figure after the skip
        // and hand it completeCallback once more.
        animeCoro?.Stop();
        ClearLightAnime();
        skeleton.Clear();
        completeCallback?.Invoke();
    }

    /// <summary>What stays the same stands alone.</summary>
    static void ShowChange(Label now, int value, Label next, int nextValue)
    {
        now.Text = Thousands.Write(value);
        next.Text = Thousands.Write(nextValue);
        next.Object.IsActiveSelf = nextValue != value;
    }

    static string Text(string key, int index) => Localization.GetText(LocalizeSheet.MainMenu, key, index);

    void ShowMaterials(IReadOnlyList<UserWeaponData> materials)
    {
        // Buttons are only added, and those beyond the present food are hidden below. The first
        // one serves as the pattern, so the list must not be empty.
        while (materialBtnList.Count < materials.Count)
            materialBtnList.Add(materialBtnList[0].Copy(materialGroup.Object));
        for (int i = 0; i < materialBtnList.Count; i++)
        {
            materialBtnList[i].Object.IsActiveSelf = i < materials.Count;
            if (i < materials.Count)
                materialBtnList[i].SetWeaponData(materials[i]);
        }
        // For example, 6 pieces are shown at 124, 7 at 88 and 13 at 68.
        materialGroup.CellSize = new(materials.Count switch { <= 6 => LargeFood, <= 12 => MiddlingFood, _ => SmallFood });
        materialCountText.Text = string.Format(CultureInfo.InvariantCulture, Text("WeaponUpList", 6), materials.Count);
    }

    /// <summary>Asks once more if something precious is among the food.</summary>
    void OnClickOk()
    {
        if (!isConfirmed)
            WeaponUpManager.AskOnceMore(cautionText, 0, LevelUp);
    }

    void LevelUp()
    {
        // Checked again, since OK stays open to a second tap until the question is answered; a
        // second pass would start the animation anew.
        if (isConfirmed)
            return;
        isConfirmed = true;
        lvUpAnimator.Play(PlayAnimationName);
        RunLightAnime();
        // From here on the back key skips the animation instead of leaving the dialog.
        SetBackKey(AnimationSkip);
        Director.I.Sound.PlaySe(SeDefine.BigButtonOK);
    }

    IEnumerator<Wait> WaitRunOrbAnime()
    {
        // Waits out the flight, so that the figure starts when the lights arrive. The list of
        // lights isn't emptied on this way; the next RunLightAnime does that.
        yield return Wait.Seconds(AnimationTime);
        skeleton.PlayOnce(AnimationName, completeCallback);
    }
}

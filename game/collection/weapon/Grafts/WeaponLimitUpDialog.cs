namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Shows which twins are about to be grafted onto a weapon. Once that is confirmed, they fly into it, and a ring runs through its wood.</summary>
public sealed class WeaponLimitUpDialog : CommonDialog
{
    /// <summary>Seconds in which the lights fly.</summary>
    public static readonly float AnimationTime = 0.5f;

    const string PlayAnimationName = "Play", EndAnimationName = "End", NoneAnimationName = "None", LightMotion = "animation";

    /// <summary>How far the lights may leave the straight way.</summary>
    const float MostBend = 2, LeastBend = 1;

    [Field] LimitCountGrounp limitCount;
    [Field] WeaponStatusChangeGroup statusGroup;
    [Field] CommonButton okButton;
    [Field] WeaponClickButton targetWeaponBtn;

    /// <summary>Each in a frame of its own.</summary>
    [Field] WeaponClickButton[] materialBtnArray;

    [Field] Label warningTips;
    [Field] WeaponLimitUpResultDialog resultDialog;

    /// <summary>Takes taps everywhere once all is confirmed: the first ends the celebration, the next one the dialog.</summary>
    [Field] Button skipTips;

    /// <summary>Where the result's weapon can be tapped, above that.</summary>
    [Field] SceneObject targetWeaponParentCanClickResult;

    [Field] Animator limitUpAnimator, targetWeponIconAnimator;
    [Field] WeaponLightAnime pfbAniLight;
    [Field] CanvasFigure skeletonFront, skeletonBack;

    readonly List<WeaponLightAnime> lightAnimeList = [];
    Func<(UserWeaponData Weapon, int BeforeLv, int BeforeLimit)> limitUpCallback;
    Routine? animeCoro;
    string cautionText = "";

    /// <summary>From the confirmation on: the weapon as it is now, and what it had.</summary>
    (UserWeaponData Weapon, int BeforeLv, int BeforeLimit)? grown;

    /// <param name="limitUpCallback">Grafts, and gives the weapon with the level and the rings that it had.</param>
    public void Init(Func<(UserWeaponData Weapon, int BeforeLv, int BeforeLimit)> limitUpCallback)
    {
        this.limitUpCallback = limitUpCallback;
        okButton.SetClick(() => WeaponUpManager.AskOnceMore(cautionText, 1, LimitUp));
        skipTips.Clicked = SkipOrClose;
    }

    /// <param name="upLv">The level that it will have, like <paramref name="upLimit"/>.</param>
    /// <param name="isLimitOver">Whether some rings of the twins are lost.</param>
    public void SetDataAndOpen(UserWeaponData target, int upLv, int upLimit, bool isLimitOver)
    {
        OpenDialog();
        warningTips.Text = cautionText = GetCautionTips(isLimitOver);
        limitCount.SetLimitOverCount(target.LimitBreak, upLimit);
        statusGroup.SetStatus(WeaponBehaviourManager.I.GetWeapon(target.WeaponId), target.WeaponLevel, target.LimitBreak, upLv, upLimit);
        targetWeaponBtn.SetWeaponData(target);
        var materials = WeaponUpManager.I.MaterialsList;
        for (int i = 0; i < materialBtnArray.Length; i++)
        {
            FrameOf(materialBtnArray[i]).IsActiveSelf = i < materials.Count;
            if (i < materials.Count)
                materialBtnArray[i].SetWeaponData(materials[i]);
        }
    }

    public override void OpenDialog()
    {
        grown = null;
        skipTips.Object.IsActiveSelf = false;
        resultDialog.Hide();
        base.OpenDialog();
        limitUpAnimator.Play(NoneAnimationName);
        targetWeponIconAnimator.Play(NoneAnimationName);
        ClearLights();
    }

    public override void CloseDialog()
    {
        ClearLights();
        base.CloseDialog();
    }

    /// <summary>The twins have leant over; called by the animation.</summary>
    public void Animation1End() => animeCoro = StartRoutine(RunLightAnime());

    /// <summary>The animation is over, or was skipped.</summary>
    public void OnEnd()
    {
        limitUpAnimator.Play(EndAnimationName);
        var (weapon, beforeLv, beforeLimit) = grown!.Value;
        resultDialog.Show(weapon, beforeLv, beforeLimit, targetWeaponParentCanClickResult);
    }

    static SceneObject FrameOf(WeaponClickButton button) => button.Object.Parent!;

    static string GetCautionTips(bool isLimitOver)
    {
        var hub = WeaponUpManager.I;
        List<string> cautions = [];
        if (hub.MaterialsList.Any(weapon => hub.EditInDeckList.Contains(weapon.Index)))
            cautions.Add(Localization.GetText(LocalizeSheet.MainMenu, "WeaponOverLimitTips", 0));
        if (isLimitOver)
            cautions.Add(string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "WeaponOverLimitTips", 1), WeaponLimitUpManager.MaxLimit));
        return string.Join('　', cautions);
    }

    /// <summary>The twins are grafted now, whatever becomes of the animation. A second confirmation does nothing.</summary>
    void LimitUp()
    {
        if (grown != null)
            return;
        try
        {
            grown = limitUpCallback();
        }
        catch
        {
            CloseDialog();
            throw;
        }
        limitUpAnimator.Play(PlayAnimationName);
        skipTips.Object.IsActiveSelf = true;
        SetBackKey(SkipOrClose);
        Director.I.Sound.PlaySe(SeDefine.BigButtonOK);
    }

    IEnumerator<Wait> RunLightAnime()
    {
        foreach (var button in materialBtnArray.Where(button => FrameOf(button).IsActiveSelf))
        {
            FrameOf(button).IsActiveSelf = false;
            var light = pfbAniLight.Copy(CommonBehaviourManager.I.CanvasSecond);
            (light.Position, light.Object.Rotation) = (button.Position, button.Object.Rotation);
            light.Init(targetWeaponBtn.Object, MostBend, LeastBend, isCanParabola: false, isFixedHeight2: true, isMirror: false);
            lightAnimeList.Add(light);
        }
        Director.I.Sound.PlaySe(SeDefine.WeaponLimitBreak);
        yield return Wait.Seconds(AnimationTime);
        skeletonFront.PlayOnce(LightMotion);
        skeletonBack.PlayOnce(LightMotion);
        targetWeponIconAnimator.Play(PlayAnimationName);
        targetWeaponBtn.SetWeaponData(grown!.Value.Weapon);
    }

    void SkipOrClose()
    {
        if (resultDialog.Obj.IsActive)
        {
            CloseDialog();
            return;
        }
        targetWeponIconAnimator.Play(NoneAnimationName);
        ClearLights();
        OnEnd();
        StartRoutine(InputPause.OutlastDoubleStroke());
    }

    void ClearLights()
    {
        animeCoro?.Stop();
        foreach (var light in lightAnimeList)
            light.Alive()?.Object.Destroy();
        lightAnimeList.Clear();
        skeletonFront.Clear();
        skeletonBack.Clear();
    }
}

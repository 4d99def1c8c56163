namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Tells what a weapon has become: it runs through all levels that it has gained. A tap or the back key hurries it.</summary>
public sealed class WeaponPowerUpResultDialog : CommonDialog
{
    static readonly Color LvNormalColor = Color.White, LvUpColor = new ByteColor(255, 235, 4);

    const string AnimationName = "Kyouka_LevelUpLight", SprayAnimationName = "animation", LevelsAnimationName = "Start";

    [Field] WeaponInfoGroup infoGroup;

    /// <summary>Where the old values stand, alone and with the new ones beside them.</summary>
    [Field] SceneObject statusParentNormal, statusParentUp;
    [Field] SceneObject statusArrow;
    [Field] WeaponLvStatusGroup statusGroup;
    [Field] WeaponUpStatusGroup statusLvUpGroup;

    [Field] WeaponClickButton targetWeaponBtn;

    /// <summary>Where the weapon is out of reach, and where it can be tapped.</summary>
    [Field] SceneObject targetWeaponParentNormal, targetWeaponParentCanClick;

    [Field] Label notEnoughExpText;
    [Field] SceneObject notEnoughExpObj;
    [Field] WeaponLvUpGaugeBar upExpImage;

    /// <summary>What the weapon had before, seen until it gains a level.</summary>
    [Field] Image targetExpImage;
    [Field] Label lvText, lvMaxText;

    /// <summary>Says that a tap closes the dialog now.</summary>
    [Field] SceneObject closeSkip;

    [Field] SceneObject lvUpAniParent;
    [Field] UpFadeAnime pfbAniLvUp;

    /// <summary>Seen as long as there are more levels to come.</summary>
    [Field] SceneObject lvUpImage;
    [Field] Animator lvUpImageAnime;

    [Field] CanvasFigure skeleton, particle;

    UserWeaponData weapon;
    WeaponData master;
    int beforeLv;
    bool isUp;

    /// <param name="weapon">As it is now.</param>
    public void SetDataAndOpen(UserWeaponData weapon, int beforeLv, int beforeExp)
    {
        (this.weapon, this.beforeLv, isUp) = (weapon, beforeLv, false);
        master = WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId);
        OpenDialog();
        SetBackKey(AnimationSkip);
        coverCloseButton!.Clicked = AnimationSkip;
        PutStatus(statusParentNormal);
        statusLvUpGroup.SetActive(false);
        statusArrow.IsActiveSelf = closeSkip.IsActiveSelf = lvUpImage.IsActiveSelf = false;
        skeleton.Clear();
        particle.Clear();
        lvText.Color = LvNormalColor;
        var before = weapon.At(beforeLv, beforeExp);
        targetWeaponBtn.SetWeaponData(before);
        infoGroup.SetWeaponData(master, weapon);
        statusGroup.SetStatus(master, beforeLv, before.LimitBreak);
        statusLvUpGroup.SetStatus(master, beforeLv, weapon.LimitBreak);
        (lvText.Text, lvMaxText.Text) = (ToText(beforeLv), ToText(master.MaxLevel));
        targetExpImage.FillAmount = upExpImage.FillAmount = ShowExperience(before);
        upExpImage.SetLvUpCallBack(ShowLevel);
        upExpImage.SetEndCallBack(ShowEnd);
        SetOpenAction(() => upExpImage.StartLvUpAnimation(before, weapon.Experience - beforeExp, weapon.WeaponLevel - beforeLv));
    }

    public override void OpenDialog()
    {
        HoldWeapon();
        base.OpenDialog();
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        HoldWeapon();
    }

    public void RunLightAnime() => skeleton.PlayOnce(AnimationName, LetGo);

    public void AnimationSkip()
    {
        upExpImage.StopAnimation();
        skeleton.Clear();
        LetGo();
        StartRoutine(InputPause.OutlastDoubleStroke());
    }

    static string ToText(float value) => Thousands.Write(value);

    /// <summary>All has been shown: the weapon can be tapped, and everything else closes the dialog.</summary>
    void LetGo()
    {
        targetWeaponBtn.Object.SetParent(targetWeaponParentCanClick, false);
        SetBackKey(CloseDialog);
    }

    void HoldWeapon() => targetWeaponBtn.Object.SetParent(targetWeaponParentNormal, false);

    void PutStatus(SceneObject parent) => statusGroup.Object.SetParent(parent, false);

    /// <returns>How much of its level the weapon has behind it.</returns>
    float ShowExperience(UserWeaponData shown)
    {
        float exp = WeaponBehaviourManager.I.GetNowExp(shown.Experience, shown.WeaponLevel, master);
        float full = Define.GetLvUpExp(master.LevelUpBaseExp, master.LvUpExperienceRate, shown.WeaponLevel);
        notEnoughExpText.Text = ToText(MathF.Max(0, full - exp));
        notEnoughExpObj.IsActiveSelf = weapon.WeaponLevel != master.MaxLevel;
        return Math.Clamp(exp / full, 0, 1);
    }

    void ShowLevel(int upLv)
    {
        int level = beforeLv + upLv;
        bool isLast = level == weapon.WeaponLevel;
        targetExpImage.FillAmount = 0;
        lvText.Text = ToText(level);
        if (!isUp)
            ShowGains();
        if (!lvUpImage.IsActiveSelf && !isLast)
        {
            lvUpImage.IsActiveSelf = true;
            lvUpImageAnime.Play(LevelsAnimationName);
        }
        if (isLast)
        {
            lvUpImage.IsActiveSelf = false;
            pfbAniLvUp.Copy(lvUpAniParent);
            RunLightAnime();
        }
        statusLvUpGroup.SetStatusUp(master, level, weapon.LimitBreak);
        particle.PlayOnce(SprayAnimationName);
        Director.I.Sound.StopSe(SeDefine.WeaponLevelUp);
        Director.I.Sound.PlaySe(SeDefine.WeaponLevelUp);
    }

    void ShowGains()
    {
        isUp = true;
        PutStatus(statusParentUp);
        statusLvUpGroup.SetActive(true);
        statusArrow.IsActiveSelf = true;
        lvText.Color = LvUpColor;
    }

    void ShowEnd()
    {
        ShowExperience(weapon);
        targetWeaponBtn.SetWeaponData(weapon);
        closeSkip.IsActiveSelf = true;
        coverCloseButton!.Clicked = CloseDialog;
        if (!isUp)
            LetGo();
    }
}

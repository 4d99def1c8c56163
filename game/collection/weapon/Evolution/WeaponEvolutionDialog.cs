namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shows a weapon beside its next form and, once that is confirmed, how the one becomes the other.</summary>
public sealed class WeaponEvolutionDialog : CommonDialog
{
    const string Play = "Play", None = "None", End = "End";

    /// <summary>What both figures play.</summary>
    const string Motion = "animation";

    /// <summary>Weapons are drawn lying. Long ones stand in the resin, the others lean as they do on their icons.</summary>
    const float Upright = 90, Slant = 45;

    /// <summary>Seconds until the next form is heard.</summary>
    static readonly float SeDelayTime2 = 2;

    [Field] CommonButton okButton;
    [Field] WeaponIconInfoGroup infoGroup;
    [Field] WeaponIconInfoGroupEvolution infoGroupEvolution;
    [Field] EvolutionConditionsView evolutionView;

    /// <summary>What the weapon sinks into, before it and behind it.</summary>
    [Field] CanvasFigure skeletonFront, skeletonBack;

    [Field] Animator evoAnimator;

    /// <summary>Moves the upper edge of the screen, which stays there whatever shape the window has.</summary>
    [Field] Animator headAnimator;

    [Field] WeaponEvolutionResultDialog resultDialog;
    [Field] Image weaponImage, nextWeaponImage;

    /// <summary>What the weapon was, beside what it has become.</summary>
    [Field] WeaponIcon formerIcon;

    /// <summary>Some of what is paid; it drops into the stump.</summary>
    [Field] List<ItemPicture> payment;

    readonly LatePicture picture = new(), nextPicture = new();
    bool isPlayedSe, isEvolved;

    /// <param name="func">Evolves the weapon and gives what it has become; null if something was missing.</param>
    public void Init(Func<UserWeaponData?> func) => okButton.SetClick(() =>
    {
        if (isEvolved || Evolve(func) is not { } evolved)
            return;
        isEvolved = true;
        isPlayedSe = false;
        resultDialog.SetDataAndOpen(evolved);
        Move(Play);
        foreach (var skeleton in new[] { skeletonFront, skeletonBack })
            skeleton.Figure.Player.Set(Motion, isLoop: false);
        SetBackKey(AnimationSkip);
        Director.I.Sound.PlaySe(SeDefine.WeaponEvolutionDrop);
        Director.I.Sound.PlaySe(SeDefine.WeaponEvolution, SeDelayTime2);
    });

    public void SetDataAndOpen(WeaponData orginWeaponData, UserWeaponData orginUserWeaponData, WeaponData nextWeaponData)
    {
        OpenDialog();
        isEvolved = false;
        coverCloseButton!.Object.IsActiveSelf = false;
        Move(None);
        ClearSkeletons();
        infoGroup.SetWeaponData(orginWeaponData, orginUserWeaponData);
        formerIcon.SetWeapon(orginWeaponData);
        infoGroupEvolution.SetWeaponData(orginWeaponData, orginUserWeaponData, nextWeaponData);
        evolutionView.SetData(orginUserWeaponData, orginWeaponData, false);
        ShowPayment(orginWeaponData.EvolutionItemList);
        ShowPicture(picture, weaponImage, orginWeaponData);
        ShowPicture(nextPicture, nextWeaponImage, nextWeaponData);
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

    public void AnimationSkip()
    {
        Move(End);
        Director.I.Sound.StopSe(SeDefine.BigButtonOK);
        Director.I.Sound.StopSe(SeDefine.WeaponEvolution);
        if (!isPlayedSe)
            PlaySE();
        StartRoutine(InputPause.OutlastDoubleStroke());
    }

    /// <summary>Called by the animation when the next form is there.</summary>
    public void PlaySE()
    {
        Director.I.Sound.PlaySe(SeDefine.WeaponEvolutionFanfare);
        isPlayedSe = true;
    }

    /// <summary>Called by the animation at its end.</summary>
    public void EvolutionEnd()
    {
        ClearSkeletons();
        SetBackKey(CloseDialog);
        coverCloseButton!.Object.IsActiveSelf = true;
        resultDialog.TargetWeaponBtn.Object.SetParent(resultDialog.TargetWeaponParentCanClick, false);
    }

    void Move(string state)
    {
        evoAnimator.Play(state);
        headAnimator.Play(state);
    }

    /// <summary>If it couldn't be saved, there is nothing left to confirm.</summary>
    UserWeaponData? Evolve(Func<UserWeaponData?> func)
    {
        try
        {
            return func();
        }
        catch
        {
            CloseDialog();
            throw;
        }
    }

    /// <summary>As long as something moves, the new weapon can't be tapped.</summary>
    void HoldWeapon() => resultDialog.TargetWeaponBtn.Object.SetParent(resultDialog.TargetWeaponParentNormal, false);

    /// <summary>The stump stands as it is drawn.</summary>
    void ClearSkeletons()
    {
        skeletonFront.Figure.Player.Clear();
        skeletonBack.Figure.Player.Clear();
    }

    void ShowPayment(List<ItemPatternData> items)
    {
        for (int i = 0; i < payment.Count; i++)
        {
            payment[i].Object.IsActiveSelf = items.Count > 0;
            if (items.Count > 0)
                payment[i].Show(items[i % items.Count].Type, ItemPatternBehaviourManager.I.GetIconPath(items[i % items.Count]));
        }
    }

    static void ShowPicture(LatePicture picture, Image image, WeaponData weapon)
    {
        var resources = Director.I.Resource;
        bool isLong = weapon.WeaponType is WeaponType.Sword or WeaponType.LargeSword or WeaponType.Spear or WeaponType.Cane;
        image.Object.LocalRotation = isLong ? Upright : Slant;
        picture.Show(weapon.ImageName, image, null, resources.LoadWeapon, resources.GetWeapon);
    }
}

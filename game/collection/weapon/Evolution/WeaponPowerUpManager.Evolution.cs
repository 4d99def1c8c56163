namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

public partial class WeaponPowerUpManager
{
    const string EvolutionButtonAniNamePlay = "Play", EvolutionButtonAniNameNone = "None";

    /// <summary>Takes the place of the food.</summary>
    [Field] SceneObject evolutionGroup;

    /// <summary>Says that there is nothing more to come.</summary>
    [Field] Label evolutionTips;

    /// <summary>The next form.</summary>
    [Field] WeaponClickButton evolutionWeapon;
    [Field] EvolutionConditionsView evolutionView;
    [Field] WeaponEvolutionDialog confirmateDialogEvolution;
    [Field] GrayScaleButton evolutionButton;
    [Field] Animator evolutionButtonAnimator;

    /// <summary>Whether there is a next form by now.</summary>
    public bool CheckCanEvo(UserWeaponData userWeapon) => Store.FindNextForm(Store.GetWeapon(userWeapon.WeaponId)) != null;

    public bool CheckMaxEvo(UserWeaponData userWeapon) => !CheckCanEvo(userWeapon);

    /// <summary>Shows what the weapon can become, in place of what it could eat.</summary>
    public void SetEvolutionView()
    {
        currentStatus = Status.Evolution;
        var target = targetWeapon.UserWeapon!;
        var row = Store.GetWeapon(target.WeaponId);
        powerUpGroup.IsActiveSelf = evolutionTips.Object.IsActiveSelf = noneTips.IsActiveSelf = false;
        evolutionGroup.IsActiveSelf = infoHideGroup.IsActiveSelf = true;
        selectCount.Text = "0";
        evolutionWeapon.SetNextForm(target, row.NextEvolution);
        bool isReady = evolutionView.SetData(target, row, true);
        Hub.OkBtn.Object.IsActiveSelf = Hub.AutoBtn.Object.IsActiveSelf = Hub.ResetBtn.Object.IsActiveSelf = false;
        evolutionButton.Obj.IsActiveSelf = true;
        evolutionButton.SetGrayEnabled(!isReady);
        evolutionButtonAnimator.Play(isReady ? EvolutionButtonAniNamePlay : EvolutionButtonAniNameNone);
        ShowNothing();
    }

    /// <summary>The target as its next form, which begins at level 1.</summary>
    public UserWeaponData NewEvolutionWeaponData()
    {
        var target = targetWeapon.UserWeapon!;
        var evolved = target.At(1, 0);
        evolved.WeaponId = Store.GetWeapon(target.WeaponId).NextEvolution;
        evolved.IsNew = true;
        return evolved;
    }

    /// <summary>Turns the weapon into its next form and takes what that costs, at one stroke.</summary>
    /// <returns>Null, and nothing has changed, if the weapon can't evolve now or something is missing.</returns>
    public UserWeaponData? Evolution()
    {
        if (targetWeapon.UserWeapon is not { } target || !CheckMaxLv(target) || !CheckCanEvo(target))
            return null;
        var evolved = NewEvolutionWeaponData();
        bool isPaid = false;
        Save(() => isPaid = ItemPatternBehaviourManager.I.Pay(Store.GetWeapon(target.WeaponId).EvolutionItemList, () =>
        {
            Store.UserWeaponDataList[evolved.Index] = evolved;
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceWeaponEvolutionCount, 1);
            DataStore.Weapon.SaveList(evolved);
            EnterBook(evolved);
        }));
        if (!isPaid)
            return null;
        targetWeapon.SetWeaponDataOnly(evolved);
        targetWeapon.ViewWeapon();
        infoGroup.SetWeaponData(Store.GetWeapon(evolved.WeaponId), evolved);
        SetExpBar();
        Hub.Stock.FilterListUp();
        return evolved;
    }

    void OpenEvolution()
    {
        // Another weapon may have been chosen meanwhile: it has arrived by now.
        WeaponCommonManager.I.HideFlyingIcon();
        if (currentStatus != Status.Evolution || !evolutionButton.Button.IsEnable)
            return;
        var target = targetWeapon.UserWeapon!;
        var row = Store.GetWeapon(target.WeaponId);
        confirmateDialogEvolution.SetDataAndOpen(row, target, Store.GetWeapon(row.NextEvolution));
    }

    /// <summary>It is as large as it gets.</summary>
    void ShowLastForm(UserWeaponData weapon)
    {
        powerUpGroup.IsActiveSelf = false;
        evolutionTips.Object.IsActiveSelf = true;
        evolutionTips.Text = Text("WeaponEvolutionList", Store.GetWeapon(weapon.WeaponId).EvolutionCount > 0 ? 6 : 5);
    }
}

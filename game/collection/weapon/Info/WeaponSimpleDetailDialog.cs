namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tells in short about the weapon that is chosen on a screen. It stands beside the lists and keeps nobody from them.</summary>
public class WeaponSimpleDetailDialog : CommonDialog
{
    /// <summary>How high the tag stands that says where the weapon comes from.</summary>
    const float DeckTagY = 120, StockTagY = 30;

    [Field] WeaponIcon weaponIcon;
    [Field] WeaponInfoGroup infoGroup;
    [Field] WeaponStatusGroup statusGroup;
    [Field] List<MagicSkillIcon> magicSkillList;
    [Field] CanvasRect tagTrs;

    /// <summary>Says that the weapon can evolve.</summary>
    [Field] SceneObject evolutionNewGroup;
    [Field] Label evolutionNewText;

    Action? selectClearCallBack;
    Func<bool>? getSelectCallBack;
    bool isOpen;

    /// <param name="selectClearCallBack">Takes back the choice.</param>
    /// <param name="getSelectCallBack">Whether the chosen weapon is one of the stock.</param>
    public void Init(Action? selectClearCallBack, Func<bool>? getSelectCallBack) =>
        (this.selectClearCallBack, this.getSelectCallBack) = (selectClearCallBack, getSelectCallBack);

    public void SetWeaponData(UserWeaponData userWeaponData)
    {
        var store = WeaponBehaviourManager.I;
        var row = store.GetWeapon(userWeaponData.WeaponId);
        weaponIcon.SetWeapon(userWeaponData);
        infoGroup.SetWeaponData(row, userWeaponData);
        statusGroup.SetStatus(row, userWeaponData.WeaponLevel, userWeaponData.LimitBreak);
        magicSkillList.Show(userWeaponData.WeaponLevel, row);
        tagTrs.Offset = tagTrs.Offset with { Y = getSelectCallBack?.Invoke() == true ? StockTagY : DeckTagY };
        ShowNextForm(store.FindNextForm(row));
        OpenDialog();
    }

    /// <summary>An open one opens afresh.</summary>
    public override void OpenDialog()
    {
        if (obj.IsActiveSelf)
        {
            dialogAnimator.Play(IsCloseAnimationName);
            Director.I.BackKey.RemoveKeyCallback(obj);
            obj.IsActiveSelf = false;
        }
        base.OpenDialog();
        KeepBackKeyOn();
        closeButton!.Enabled = isOpen = true;
    }

    public override void CloseDialog() => Close(selectClearCallBack);

    /// <summary>For one that is filled anew at once.</summary>
    public void CloseDialogNoneAction() => Close(null);

    protected override void OnCreated()
    {
        base.OnCreated();
        IsCover = false;
        closeButton!.SetClick(() => selectClearCallBack?.Invoke());
    }

    void Close(Action? closeAction)
    {
        if (!isOpen || !obj.IsActiveSelf)
            return;
        SetCloseAction(closeAction);
        base.CloseDialog();
        closeButton!.Enabled = isOpen = false;
    }

    void ShowNextForm(WeaponData? next)
    {
        evolutionNewGroup.IsActiveSelf = next != null;
        if (next != null)
            evolutionNewText.Text = NextForm.Describe(next, markColor: "#FFD044");
    }
}

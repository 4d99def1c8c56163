namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Two tabs, one with traits and one with knacks, and the medals of the knacks that the hero has.</summary>
public sealed class SkillToggle : Component
{
    static readonly Color magicSkillColor = new ByteColor(146, 222, 246), technicalAttackColor = new ByteColor(231, 198, 255);

    [Field] ToggleButton toggleMagicskill, toggleTechnicalAttack;
    [Field] CanvasGroup canvasGroupMagicskill, canvasGroupTechnicalAttack;

    /// <summary>Tells by its colour which page is open. Albums have white pages.</summary>
    [Field] Image? backGround;

    [Field] List<TechnicalAttackIcon> technicalIconList;

    Action? onTechnicalAttackOn;

    /// <summary>Begins with the traits.</summary>
    public void Init(List<CharacterTechnicalAttackData> technicalList, IReadOnlyDictionary<int, TechnicalAttackData> technicalDataDic)
    {
        toggleMagicskill.SetClick(MagicskillOn);
        toggleTechnicalAttack.SetClick(TechnicalAttackOn);
        MagicskillOnBase();
        toggleMagicskill.SetOn();
        toggleTechnicalAttack.SetOff();
        SetButton(technicalList, technicalDataDic);
    }

    public void SetButton(List<CharacterTechnicalAttackData> technicalList, IReadOnlyDictionary<int, TechnicalAttackData> technicalDataDic)
    {
        for (int i = 0; i < technicalIconList.Count; i++)
        {
            bool isThere = i < technicalList.Count;
            technicalIconList[i].SetActive(isThere);
            if (isThere)
                technicalIconList[i].SetData(technicalDataDic[technicalList[i].TechnicalAttackId], ButtonTechnicalAttackOn);
        }
    }

    /// <summary>Called when the player looks at the knacks.</summary>
    public void SetTechnicalAttackOn(Action? action) => onTechnicalAttackOn = action;

    public void MagicskillOnBase() => Show(isMagicskill: true);

    public void MagicskillOn()
    {
        MagicskillOnBase();
        toggleTechnicalAttack.SetTurnOff();
    }

    public void TechnicalAttackOn()
    {
        Show(isMagicskill: false);
        toggleMagicskill.SetTurnOff();
        onTechnicalAttackOn?.Invoke();
    }

    /// <summary>Does what a tap on the tab does, like the next one.</summary>
    public void ButtonMagicskillOn()
    {
        if (toggleMagicskill.IsEnable)
            toggleMagicskill.SetTurnOn();
    }

    public void ButtonTechnicalAttackOn()
    {
        if (toggleTechnicalAttack.IsEnable)
            toggleTechnicalAttack.SetTurnOn();
    }

    void Show(bool isMagicskill)
    {
        Show(canvasGroupMagicskill, isMagicskill);
        Show(canvasGroupTechnicalAttack, !isMagicskill);
        if (backGround.IsAlive())
            backGround.Color = isMagicskill ? magicSkillColor : technicalAttackColor;
    }

    static void Show(CanvasGroup page, bool isShown)
    {
        page.Alpha = isShown ? 1 : 0;
        page.TakesTaps = isShown;
    }
}

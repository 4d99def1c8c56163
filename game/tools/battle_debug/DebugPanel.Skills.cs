/*
 * Keeps two rows of boon buttons: the pool of all that can be given, and those earned. A press on
 * either goes to SkillAction, which tells them apart by haveSkillButtons. Changes made by the
 * battle itself arrive through ChangeSkillCallback and SkillUpdate, which adds missing earned
 * buttons but removes none. ConnectSkills must run before anything else here.
 */
namespace Tessaron.Battle.BattleDebug;

using Tessaron.Battle.Skill;
using Tessaron.Engine;

public partial class DebugPanel
{
    /// <summary>
    /// The template from which AddSkillButton copies the buttons of both rows.
    /// </summary>
    public DebugSkillButton skillButton;
    public SceneObject skillRoot, haveSkillRoot;
    public Button skillAllGetButton, skillAllDeleteButton;

    /// <summary>
    /// One button for each time a boon was given here, so the same boon can appear more than once.
    /// </summary>
    readonly List<DebugSkillButton> haveSkillButtons = [];
    List<DebugSkillButton> skillButtons = [];
    BaseSpecialSkillManager specialSkillManager = null!;

    /// <summary>Shows the boons that the hero has by now, and orders all that there are.</summary>
    public void SkillUpdate()
    {
        // Looks only for boons with no button at all; one that was earned again outside the panel
        // gets no second button.
        foreach (var skill in specialSkillManager.GettingSpecialSkillList.ToArray())
            if (!haveSkillButtons.Exists(button => button.SpecialSkillData == skill))
                ShowEarned(skill);
        // Makes a new list instead of sorting the old one, so a loop over the old one, as in
        // SkillAllGet, can go on if a callback leads here.
        skillButtons = [.. skillButtons.OrderBy(button => button.SpecialSkillData.SpecialSkillType)];
        foreach (var (place, button) in skillButtons.Index())
        {
            button.Object.SiblingIndex = place;
            button.StaetUpdate();
        }
    }

    /// <summary>Gives the boon once more, or takes it away once.</summary>
    public void SkillAction(DebugSkillButton skillButton)
    {
        if (haveSkillButtons.Contains(skillButton))
        {
            DestryHaveSkillButton(skillButton);
            return;
        }
        // The pool button stays where it is; the earned row gets a copy for the same boon.
        SetHaveSkillButton(skillButton, isAddSkill: true);
        BattleUtility.I.SaveSuspendData();
    }

    /// <param name="isAddSkill">Whether the hero gets it now; otherwise he has it already.</param>
    public void SetHaveSkillButton(DebugSkillButton skillButton, bool isAddSkill)
    {
        var skill = skillButton.SpecialSkillData;
        // Shown before it is given: should giving it raise ChangeSkillCallback, SkillUpdate finds
        // the button and doesn't add another.
        ShowEarned(skill);
        if (isAddSkill)
            specialSkillManager.SetEarnedSkill(skill);
    }

    public void DestryHaveSkillButton(DebugSkillButton skillButton)
    {
        haveSkillButtons.Remove(skillButton);
        skillButton.Object.Destroy();
        specialSkillManager.UnfastenSkill(skillButton.SpecialSkillData);
    }

    /// <summary>Gives all boons that the hero doesn't have yet, but for the small ones.</summary>
    public void SkillAllGet()
    {
        foreach (var button in skillButtons)
            if (button.SpecialSkillData is { GettingCount: <= 0, TypeNumber: not BaseSpecialSkillManager.SubSpecialSkillTypeNumber })
                SetHaveSkillButton(button, isAddSkill: true);
    }

    public void SkillAllDelete()
    {
        // Goes over a copy, because a callback during the removal may add to the list.
        foreach (var button in haveSkillButtons.ToArray())
        {
            button.Object.Destroy();
            specialSkillManager.UnfastenSkill(button.SpecialSkillData);
        }
        // Must come before SkillUpdate, which would otherwise take the destroyed buttons for the
        // boons that are still earned.
        haveSkillButtons.Clear();
        // Some may have come more than once by themselves.
        SkillUpdate();
    }

    void ConnectSkills(BaseSpecialSkillManager skills, IEnumerable<SpecialSkillData> pool)
    {
        specialSkillManager = skills;
        skillAllGetButton.Clicked = SkillAllGet;
        skillAllDeleteButton.Clicked = SkillAllDelete;
        foreach (var skill in pool)
            skillButtons.Add(AddSkillButton(skillRoot, skill));
        // Comes after the pool is filled; the direct call that follows shows what the hero earned
        // before the panel was connected.
        skills.ChangeSkillCallback += _ => SkillUpdate();
        SkillUpdate();
    }

    void ShowEarned(SpecialSkillData skill)
    {
        var button = AddSkillButton(haveSkillRoot, skill);
        haveSkillButtons.Add(button);
        button.HaveSkillRoot();
    }

    DebugSkillButton AddSkillButton(SceneObject root, SpecialSkillData skill)
    {
        var button = skillButton.Copy(root);
        button.Object.IsActiveSelf = true;
        button.Set(skill);
        button.button.Clicked = () => SkillAction(button);
        return button;
    }
}

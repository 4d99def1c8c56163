/*
 * Turns an owner's skills into what is seen and heard. SetEffect sorts the controllers: those that
 * go on and off join a glow, intact ones are listed for their words, and achieved combos get a
 * listener that shows a flash. SetParentEffect empties both lists and fills them anew from the
 * skills of Root. Subclasses decide through the virtual members whether, where and with which
 * effect something shows; without an override nothing does.
 */
namespace Tessaron.Battle.Skill;

using System.Numerics;
using Tessaron.Battle.Effect;
using Tessaron.Define;
using Tessaron.Define.Battle;

// What is seen of the skills: a glow while some are on, a flash when a goal is reached, words when a floor was cleared unhurt.
public partial class SkillManager
{
    readonly List<LoopEffectStatus> loopEffectStatusList = [];
    readonly List<IntactCountEffectStatus> intactCountEffectStatusList = [];

    bool isEffectEnabled = true, isIntactEffectEnabled = true;

    /// <summary>
    /// Taken from Root, whereas StartIntactCountEffect goes by the manager's own list.
    /// </summary>
    public IReadOnlyList<IntactCountEffectStatus> IntactCountEffectStatusList => Root.intactCountEffectStatusList;

    /// <summary>Switching it off hides what glows; switching it on shows what is still active.</summary>
    public virtual bool IsEffectEnabled
    {
        get => isEffectEnabled && IsEffectValidity;
        set
        {
            isEffectEnabled = value;
            foreach (var status in loopEffectStatusList)
                status.ChangeActivity(value);
        }
    }

    /// <summary>Whether it shows that a floor was cleared unhurt.</summary>
    public bool IsIntactEffectEnabled { get => IsEffectEnabled && isIntactEffectEnabled; set => isIntactEffectEnabled = value; }

    /// <summary>Whether its owner is somebody who can be seen.</summary>
    protected virtual bool IsEffectValidity => false;

    protected virtual EffectType IntactEffect => EffectType.IntactEffect;

    protected virtual Vector2 GetEffectPosition(EffectType effectType, bool isText) => Vector2.Zero;

    /// <summary>The glow of a skill; none for those that don't glow.</summary>
    protected virtual EffectType GetEffectType(SkillController skillController) => EffectType.None;

    /// <summary>Gives what glows on its owner its place among all that is seen.</summary>
    protected virtual void Arrange(EffectController glow) { }

    /// <summary>To be called before the counts grow: those that can't grow any more show nothing.</summary>
    public void StartIntactCountEffect()
    {
        // TrueForAll also holds for an empty list, so an owner without intact skills makes no
        // sound and shows nothing.
        if (!IsIntactEffectEnabled || intactCountEffectStatusList.TrueForAll(static status => status.IsMax))
            return;
        BattleUtility.I.Sound.PlaySe(SeDefine.IntactCountStatusUp, isOnly: true);
        BattleUtility.I.Effect.GetEffect(IntactEffect, new Reference<Vector2>(() => GetEffectPosition(IntactEffect, false)));
        // Once one count can still grow, the words of all entries are shown, those at their limit
        // included.
        BattleUtility.I.EffectText.GetEffectText(
            intactCountEffectStatusList.ConvertAll(static status => status.EffectTextType), new(() => GetEffectPosition(EffectType.IntactEffect, true)));
    }

    protected static EffectType GetLoopEffectType(SkillController skillController, EffectType attackTimeEffect)
    {
        // Combo skills are known by their kind, before their type is looked at, and share one
        // glow.
        if (skillController.SkillData.MagicSkillKind is MagicSkillKind.ComboCount or MagicSkillKind.ComboTerms)
            return EffectType.ComboLoopEffect;
        // Needs the types from AttackTime to AttackSpeedTime to stand in the same order in both
        // skill enums and in EffectType from attackTimeEffect on: a type two places after
        // AttackTime gives attackTimeEffect + 2.
        int? offset = skillController switch
        {
            { MagicSkillData.MagicSkillType: >= MagicSkillType.AttackTime and <= MagicSkillType.AttackSpeedTime and var type } => type - MagicSkillType.AttackTime,
            { SpecialSkillData.SpecialSkillType: >= SpecialSkillType.AttackTime and <= SpecialSkillType.AttackSpeedTime and var type } => type - SpecialSkillType.AttackTime,
            _ => null,
        };
        return offset is { } place ? attackTimeEffect + place : EffectType.None;
    }

    /// <summary>
    /// Magic skills are matched by their distance from IntactAttackUp, so their order must be that
    /// of EffectTextType. Special skills are matched by name and may stand in any order.
    /// </summary>
    static EffectTextType GetEffectTextType(SkillController skillController) => skillController switch
    {
        { MagicSkillData.MagicSkillType: >= MagicSkillType.IntactAttackUp and <= MagicSkillType.IntactRecoveryAmountUp and var type } =>
            EffectTextType.IntactAttackUp + (type - MagicSkillType.IntactAttackUp),
        { SpecialSkillData.SpecialSkillType: var type } => type switch
        {
            SpecialSkillType.IntactAttackUp => EffectTextType.IntactAttackUp,
            SpecialSkillType.IntactLifeUp => EffectTextType.IntactLifeUp,
            SpecialSkillType.IntactCriticalUp => EffectTextType.IntactCriticalUp,
            SpecialSkillType.IntactWaitShortening => EffectTextType.IntactWaitShortening,
            SpecialSkillType.IntactAttackSpeedUp => EffectTextType.IntactAttackSpeedUp,
            SpecialSkillType.IntactAvoidanceUp => EffectTextType.IntactAvoidanceUp,
            _ => EffectTextType.None,
        },
        _ => EffectTextType.None,
    };

    void SetEffect(SkillController skillController)
    {
        // For an owner that can't be seen nothing is listed and no listener is added.
        if (!IsEffectValidity)
            return;
        switch (skillController)
        {
            case IAttachLoopEffect source:
                SetLoopEffect(GetEffectType(skillController), source);
                break;
            case IntactSkillController intact:
                intactCountEffectStatusList.Add(new(GetEffectTextType(skillController), intact));
                break;
            case ComboAchievedSkillController achieved:
                // The controller's own Clear takes this listener off again.
                achieved.AchievedCallback += ShowAchieved;
                break;
        }
    }

    void SetLoopEffect(EffectType effectType, IAttachLoopEffect source)
    {
        if (effectType == EffectType.None)
            return;
        // One glow for each effect type: a second skill with the same type joins the status that
        // is there, so its owner doesn't glow twice.
        if (loopEffectStatusList.Find(known => known.EffectController.EffectType == effectType) is not { } status)
        {
            var position = new Reference<Vector2>(() => GetEffectPosition(effectType, false));
            var glow = BattleUtility.I.Effect.GetEffect(effectType, position, isLoop: true, isAsync: true);
            Arrange(glow);
            loopEffectStatusList.Add(status = new(this, glow));
        }
        // Reached for new and known glows alike, so a status knows every skill that feeds it.
        status.Add(source);
    }

    void ShowAchieved() =>
        BattleUtility.I.Effect.GetEffect(EffectType.ComboMomentEffect, new Reference<Vector2>(() => GetEffectPosition(EffectType.ComboMomentEffect, false)));

    void ClearEffectList()
    {
        // Each status is cleared while the list still holds it; once the list is empty, its glow
        // can't be reached from here.
        foreach (var status in loopEffectStatusList)
            status.Clear();
        loopEffectStatusList.Clear();
        intactCountEffectStatusList.Clear();
    }

    /// <summary>Shows the same as the parent, at its own place.</summary>
    void SetParentEffect()
    {
        // Comes before the check, so that an owner that can't be seen also loses what it showed
        // before.
        ClearEffectList();
        if (!IsEffectValidity)
            return;
        // The controllers are those of Root, but glows and positions come from this manager's own
        // overrides.
        foreach (var content in Root.skillContentList.Values)
            foreach (var controller in content.AddSkillControllerList)
                SetEffect(controller);
    }
}

namespace Tessaron.Battle.Skill;

/// <summary>The skills that were chosen in this battle.</summary>
// To come: choosing.
public class BaseSpecialSkillManager
{
    public event Action<SpecialSkillData>? ChangeSkillCallback;

    public SkillManager SkillManager { get; } = new();

    public virtual void Initialize(MainSkillManager mainSkillManager, Func<bool> isMagicSkillRevival) { }

    public virtual void SetEarnedSkill(SpecialSkillData specialSkillData) => ChangeSkillCallback?.Invoke(specialSkillData);

    public virtual void Destroy() => ChangeSkillCallback = null;
}

namespace Tessaron.Battle.Skill;

/// <summary>Shares the skills of a hero and its weapons out among them.</summary>
// To come: sharing out, and what skills hang on.
public sealed class MainSkillManager(Reference<float> hitPointRate, ComboManager comboManager)
{
    readonly List<SkillManager> skillManagerList = [];

    public event Action? SkillResettingCallback;

    public Reference<float> HitPointRate { get; } = hitPointRate;
    public ComboManager ComboManager { get; } = comboManager;

    public void AddSkillManager(SkillManager skillManager)
    {
        skillManagerList.Add(skillManager);
        skillManager.SetMainSkillManager(this);
    }

    public void RemoveSkillManager(SkillManager skillManager) => skillManagerList.Remove(skillManager);

    public void Update(float deltaTime) { }

    public void Reset() { }

    public void ReceiveDamage(float damage) { }

    /// <summary>A floor was cleared.</summary>
    public void AddIntactCount() { }

    /// <summary>To be called whenever skills or weapons changed.</summary>
    public void SkillResetting() => SkillResettingCallback?.Invoke();

    public void Destroy() => SkillResettingCallback = null;
}

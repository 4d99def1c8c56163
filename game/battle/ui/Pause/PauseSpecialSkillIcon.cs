namespace Tessaron.Battle.UI;

using Tessaron.Battle.Skill;
using Tessaron.Engine;

/// <summary>A boon of the hero, as a fruit on the bough.</summary>
public sealed class PauseSpecialSkillIcon : Component
{
    public BattleButton button;
    [Field] Image skillImage;
    [Field] Animator animator;

    public CanvasRect Fruit => skillImage.Rect;

    public SpecialSkillData SpecialSkillData { get; private set; } = null!;

    /// <summary>It isn't seen before <see cref="StartAnimation"/>.</summary>
    public void SetStatus(SpecialSkillData specialSkillData)
    {
        SpecialSkillData = specialSkillData;
        skillImage.Sprite = specialSkillData.IconSprite;
        animator.Play("Hidden");
        animator.Advance(0);
    }

    public void StartAnimation() => animator.Play("Ripen");
}

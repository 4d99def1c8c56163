namespace Tessaron.Battle.Skill;

using Tessaron.Define.Battle;

public partial class SkillManager
{
    /// <summary>The word that shows the growth of one skill.</summary>
    public sealed class IntactCountEffectStatus(EffectTextType effectTextType, IntactSkillController skillController)
    {
        public EffectTextType EffectTextType { get; } = effectTextType;

        /// <summary>It can't grow any more.</summary>
        public bool IsMax => skillController.IsMaxIntactCount;
    }
}

/*
 * Ties the sources of one shared effect to its controller. Each added source reports through the
 * same callback, and a report makes the state be worked out anew from all sources and the owner's
 * switch. Clear ends the listening and marks the effect as unused.
 */
namespace Tessaron.Battle.Skill;

using Tessaron.Battle.Effect;

public partial class SkillManager
{
    /// <summary>One glow, seen while any of the skills that share it is on.</summary>
    public sealed class LoopEffectStatus
    {
        readonly List<IAttachLoopEffect> sources = [];
        readonly SkillManager owner;
        /// <summary>
        /// The reported bool is ignored, since another source may still be on. It is kept in a
        /// field so that Clear takes off the very delegate that Add put on.
        /// </summary>
        readonly Action<bool> refresh;

        public LoopEffectStatus(SkillManager owner, EffectController effectController)
        {
            (this.owner, EffectController) = (owner, effectController);
            refresh = _ => ChangeActivity(owner.IsEffectEnabled);
            effectController.IsUse = true;
        }

        public EffectController EffectController { get; }

        public void Add(IAttachLoopEffect source)
        {
            sources.Add(source);
            source.UpdateCallback += refresh;
            ChangeActivity(owner.IsEffectEnabled);
        }

        public void ChangeActivity(bool isEffect) => EffectController.IsActive = isEffect && sources.Exists(static source => source.EffectActivity);

        public void Clear()
        {
            foreach (var source in sources)
                source.UpdateCallback -= refresh;
            sources.Clear();
            EffectController.IsUse = false;
        }
    }
}

/*
 * Keeps one buff with its clock and the callback for its end. BuffManager fills it through Set,
 * counts it down through Update and calls Disappear once IsDisappear tells that its time is over.
 */
namespace Tessaron.Battle.Player;

using Tessaron.Define.Battle;

public sealed partial class BuffManager
{
    /// <summary>One thing that makes the hero stronger.</summary>
    public sealed class BuffController
    {
        bool isTimeLimit;
        Action? disappearCallback;

        public BuffType BuffType { get; private set; }
        public float Value { get; private set; }

        /// <summary>Seconds left; 0 has no end.</summary>
        public float BuffTimer { get; private set; }

        /// <summary>Who gave it.</summary>
        public object? BuffSource { get; private set; }

        /// <summary>
        /// A buff without end has a BuffTimer of 0 as well, so the flag must tell it from one that
        /// ran out.
        /// </summary>
        public bool IsDisappear => isTimeLimit && BuffTimer <= 0;

        public void Set(BuffType type, float value, object? source, float timer, Action? disappearCallback)
        {
            (BuffType, Value, BuffSource, BuffTimer) = (type, value, source, timer);
            this.disappearCallback = disappearCallback;
            isTimeLimit |= timer > 0;
        }

        public void Update(float deltaTime)
        {
            if (isTimeLimit)
                BuffTimer -= deltaTime;
        }

        public void Disappear()
        {
            (isTimeLimit, BuffTimer) = (false, 0);
            var callback = disappearCallback;
            // Emptied before the call, so that a second Disappear, even one out of the callback
            // itself, can't run it again.
            disappearCallback = null;
            callback?.Invoke();
        }
    }
}

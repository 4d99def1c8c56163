/*
 * Holds one pending order of the pool, which GenerateObject counts down and removes once nothing
 * is left.
 */
namespace Tessaron.Battle;

using Tessaron.Engine;

public sealed partial class ObjectPool
{
    /// <summary>Objects of one kind that are still to be made.</summary>
    public sealed class GenerateRequestData
    {
        public BaseReuseObject baseObject;
        public int count;
        public SceneObject? parent;
        public Action<BaseReuseObject>? generateCallback;

        /// <summary>
        /// Overwrites the callback and parent too, even when AddGenerateRequest only raises the
        /// count.
        /// </summary>
        public void SetData(BaseReuseObject baseObject, int count, SceneObject? parent, Action<BaseReuseObject>? generateCallback) =>
            (this.baseObject, this.count, this.parent, this.generateCallback) = (baseObject, count, parent, generateCallback);

        public void SetBaseObject(BaseReuseObject baseObject) => this.baseObject = baseObject;

        /// <summary>
        /// Runs when the object is already switched off and listed as free, just before count
        /// drops.
        /// </summary>
        public void GenerateCallback(BaseReuseObject made) => generateCallback?.Invoke(made);

        public void Destroy() => generateCallback = null;
    }
}

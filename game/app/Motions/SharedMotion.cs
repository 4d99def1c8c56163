namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Moves all marks of a kind in step, whenever each of them was shown.</summary>
public abstract class SharedMotion<T> : SingletonComponent<T> where T : SharedMotion<T>
{
    readonly List<SceneObject> targets = [];
    Func<float> timeFunc = GetUnscaledTime;

    public void AddAnimation(SceneObject target)
    {
        if (!targets.Contains(target))
            targets.Add(target);
    }

    /// <summary>It rests from now on.</summary>
    public void RemoveAnimation(SceneObject target)
    {
        if (targets.Remove(target))
            target.Place.Pose = null;
    }

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public void SetScale(bool isUnscaled) => timeFunc = isUnscaled ? GetUnscaledTime : GetGameTime;

    protected abstract Pose PoseAt(float time);

    protected override void OnAfterFrame()
    {
        if (targets.Count == 0)
            return;
        var pose = PoseAt(timeFunc());
        foreach (var target in targets)
            target.Place.Pose = pose;
    }

    static float GetUnscaledTime() => (float)Time.UnscaledNow;

    static float GetGameTime() => (float)Time.Now;
}

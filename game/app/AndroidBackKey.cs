namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Hands the back key to the screen or dialog on top: the one that registered last, and nobody else.</summary>
public sealed class AndroidBackKey : Component
{
    readonly List<BackKeyCallback> callbackList = [];

    /// <summary>While one of these is seen, the key does nothing.</summary>
    [Field] SceneObject[] DisabledObjectList = [];

    /// <summary>One switch for everybody, no counter: off while something moves.</summary>
    [Derived]
    public bool IsEnabled { get; private set; } = true;

    bool IsBlocked => !IsEnabled || DisabledObjectList.Any(item => item.IsActive) || Director.I.Ad.videoMain.IsPlayingVideo || Services.Achievements.IsShown;

    /// <summary>Does nothing for an object that is registered already.</summary>
    public void AddKeyCallback(SceneObject keyObj, Action callback, bool isEnabled)
    {
        if (Find(keyObj) == null)
            callbackList.Add(new(keyObj, callback) { IsEnabled = isEnabled });
    }

    public void RemoveKeyCallback(SceneObject keyObj)
    {
        if (Find(keyObj) is { } found)
            callbackList.Remove(found);
    }

    /// <summary>Off, the object still keeps the key from those below it.</summary>
    public void SetEnabledCallback(SceneObject keyObj, bool isEnabled)
    {
        if (Find(keyObj) is { } found)
            found.IsEnabled = isEnabled;
    }

    public void ClearList() => callbackList.Clear();

    public void SetEnabled(bool isEnabled) => IsEnabled = isEnabled;

    protected override void OnFrame()
    {
        if (Input.IsPressed(GameKey.Back) && !IsBlocked && callbackList is [.., { IsEnabled: true } last] && last.KeyObject is { IsActive: true } owner && owner.IsAlive())
            last.Callback();
    }

    BackKeyCallback? Find(SceneObject keyObj) => callbackList.Find(entry => entry.KeyObject == keyObj);

    sealed class BackKeyCallback(SceneObject keyObject, Action callback)
    {
        public SceneObject KeyObject => keyObject;
        public Action Callback => callback;
        public bool IsEnabled;
    }
}

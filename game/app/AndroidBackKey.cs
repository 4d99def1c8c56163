namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Hands the back key to the screen or dialog on top: the one that registered last and is still there, and nobody else.</summary>
public sealed class AndroidBackKey : Component
{
    readonly List<BackKeyCallback> callbackList = [];

    /// <summary>While one of these is seen, the key does nothing.</summary>
    [Field] SceneObject[] DisabledObjectList = [];

    bool isOn = true;

    /// <summary>How many keep the key off by an <see cref="InputPause"/>, whatever the switch says.</summary>
    internal int Holds { get; set; }

    public bool IsEnabled => isOn && Holds == 0;

    bool IsBlocked => !IsEnabled || DisabledObjectList.Any(item => item.IsActive) || Director.I.Ad.videoMain.IsPlayingVideo || Services.Achievements.IsShown;

    /// <summary>Does nothing for an object that is registered already. What opens below a message about an error waits for the key until that is answered.</summary>
    /// <param name="callback">Null only keeps the key from those below.</param>
    public void AddKeyCallback(SceneObject keyObj, Action? callback, bool isEnabled)
    {
        if (Find(keyObj) != null)
            return;
        int place = Director.I.Dialog.IsError(keyObj) ? -1 : callbackList.FindIndex(entry => Director.I.Dialog.IsError(entry.KeyObject));
        callbackList.Insert(place < 0 ? callbackList.Count : place, new(keyObj, callback) { IsEnabled = isEnabled });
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

    /// <summary>Whether nothing that takes the key lies over it.</summary>
    public bool IsOnTop(SceneObject keyObj) => callbackList.FindLast(entry => entry.KeyObject.IsAlive() && entry.KeyObject.IsActive)?.KeyObject == keyObj;

    public void ClearList() => callbackList.Clear();

    /// <summary>One switch for everybody, no counter.</summary>
    public void SetEnabled(bool isEnabled) => isOn = isEnabled;

    protected override void OnFrame()
    {
        if (!Input.IsPressed(GameKey.Back) || IsBlocked)
            return;
        callbackList.RemoveAll(static entry => !entry.KeyObject.IsAlive());
        if (callbackList is not [.., { IsEnabled: true, KeyObject.IsActive: true, Callback: { } callback }])
            return;
        var sound = Director.I.Sound;
        var latest = sound.SeSoundPlayers[^1];
        callback();
        // Like the button that leads back, unless that is pressed, or something else is heard, as a dialog that closes.
        if (sound.SeSoundPlayers[^1] == latest && !KeyFocus.IsPressing)
            sound.PlaySe(SeDefine.ButtonOK);
    }

    BackKeyCallback? Find(SceneObject keyObj) => callbackList.Find(entry => entry.KeyObject == keyObj);

    sealed class BackKeyCallback(SceneObject keyObject, Action? callback)
    {
        public SceneObject KeyObject => keyObject;
        public Action? Callback => callback;
        public bool IsEnabled;
    }
}

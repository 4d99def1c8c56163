namespace Tessaron.Engine;

/// <summary>Shows pictures of keys to those who play with keys, and pictures of a finger to those who touch the screen or use a mouse.</summary>
public sealed class DeviceLook : Component
{
    public List<SceneObject> ForKeys = [], ForFingers = [];

    int deviceChanges = -1;

    protected internal override void OnEnabled() => Show();

    protected internal override void OnFrame()
    {
        if (deviceChanges != Input.DeviceChanges)
            Show();
    }

    void Show()
    {
        deviceChanges = Input.DeviceChanges;
        foreach (var item in ForKeys)
            item.IsActiveSelf = Input.Device == InputDevice.Keys;
        foreach (var item in ForFingers)
            item.IsActiveSelf = Input.Device != InputDevice.Keys;
    }
}

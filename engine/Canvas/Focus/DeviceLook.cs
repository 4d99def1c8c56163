namespace Tessaron.Engine;

/// <summary>Shows pictures of keys to those who play with keys, and pictures of fingers to those who touch the screen; who has a mouse sees both.</summary>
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
            item.IsActiveSelf = Input.Device != InputDevice.Touch;
        foreach (var item in ForFingers)
            item.IsActiveSelf = Input.Device != InputDevice.Keys;
    }
}

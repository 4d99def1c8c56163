namespace Tessaron.Engine;

/// <summary>Lets the device remind players of the game.</summary>
public interface INotices
{
    /// <summary>Ends when the player has answered, in whatever way.</summary>
    Task RequestPermission();

    void Schedule(DeviceNotice notice);

    void Cancel(int id);

    void CancelAll();

    /// <summary>One has arrived while the game runs.</summary>
    event Action<DeviceNotice>? Arrived;
}

namespace Tessaron.Engine;

/// <summary>Messages that the makers send to all who play.</summary>
public interface ICloudMessages
{
    /// <summary>Whether messages can arrive in this run.</summary>
    Task<bool> Start();

    event Action<DeviceNotice> Received;
}

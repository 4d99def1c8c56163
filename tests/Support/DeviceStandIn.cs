/*
 * Keeps notices in a dictionary instead of handing them to a device, and raises Arrived only when
 * a test calls Arrive.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>Remembers of what the device is to remind the player.</summary>
sealed class DeviceStandIn : INotices
{
    public Dictionary<int, DeviceNotice> Planned { get; } = [];

    public event Action<DeviceNotice>? Arrived;

    public Task RequestPermission() => Task.CompletedTask;
    /// <summary>
    /// A notice with an Id already planned replaces the earlier one.
    /// </summary>
    public void Schedule(DeviceNotice notice) => Planned[notice.Id] = notice;
    public void Cancel(int id) => Planned.Remove(id);
    public void CancelAll() => Planned.Clear();
    public void Arrive(DeviceNotice notice) => Arrived?.Invoke(notice);
}

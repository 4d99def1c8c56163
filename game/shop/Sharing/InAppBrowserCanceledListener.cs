namespace com.qorv.Utility;

using Tessaron.Engine;

/// <summary>Hears from the device that the player has closed its browser.</summary>
public sealed class InAppBrowserCanceledListener : Component
{
    Action? canceled;

    /// <summary>There is room for one; it is called once.</summary>
    public void AddListener(Action listener) => canceled = listener;

    public void OnCanceled()
    {
        var listener = canceled;
        canceled = null;
        listener?.Invoke();
    }
}

/*
 * Accepts every call and does nothing, so callers can report without checking for a service.
 */
namespace Tessaron.Engine;

/// <summary>Forgets everything at once.</summary>
sealed class NoTracking : ITracking
{
    public void Start(string app) { }

    public void SetUser(string id) { }

    public void Report(string name, params (string Name, object Value)[] values) { }
}

namespace Tessaron.Engine;

/// <summary>Takes reports of what players do. It answers nothing.</summary>
public interface ITracking
{
    /// <param name="app">By which the service knows the program.</param>
    void Start(string app);

    void SetUser(string id);

    void Report(string name, params (string Name, object Value)[] values);
}

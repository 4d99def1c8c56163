namespace Tessaron.Engine;

/// <summary>Takes reports of what players do. It answers nothing.</summary>
public interface ITracking
{
    void SetUser(string id);

    void Report(string name, params (string Name, object Value)[] values);
}

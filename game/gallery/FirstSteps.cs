namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>The questions of the very first start, and the lesson.</summary>
public static class FirstSteps
{
    const string Name = "Maple";

    /// <summary>Spares them to whoever has no account yet and is on the way to something else.</summary>
    public static void Skip()
    {
        if (DataStore.User.GetId() != "")
            return;
        DataStore.User.SetFirstDataClear(true);
        DataStore.User.SetLocalize(Define.SystemLocalize);
        DataStore.User.SetUserName(Name);
        DataStore.Tutorial.SaveFirstBattleClear(true);
    }
}

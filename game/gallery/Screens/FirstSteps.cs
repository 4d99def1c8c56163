namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>The questions of the very first start, the lesson, and the guides to the first basket and the first climb. The tickets for it come all the same.</summary>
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
        // The last guide is over as soon as Home is seen; only then is there mail.
        DataStore.Tutorial.SetTutorialData(new()
        {
            FirstBattleClear = true, DeckTutorial = true, DeckArrow = true, FreeGachaTutorial = true, GachaPresentDialog = false, GachaDeckEditToHome = false,
        });
    }

    /// <summary>Without one, nobody has stamina.</summary>
    public static void GiveRank()
    {
        if (DataStore.User.GetUserRank() == 0)
            DataStore.User.SetUserRank(1);
    }
}

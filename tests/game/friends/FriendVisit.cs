namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Friend;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>A player at the fence on the first day: one neighbour would like to be a friend.</summary>
sealed class FriendVisit : IDisposable
{
    const int Gems = 100;

    public FriendVisit()
    {
        Server = new(new InsideServers(Game.Files.Path));
        FreshTables.Take();
        Template.Find("weapons/Store").Create();
        new ServerPlayer(Game).Register("Maple");
        Director.I.UserCommon.Init();
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
    }

    public StartedGame Game { get; } = new();
    public TestServer Server { get; }

    public static bool IsHome => Scene.IsLoaded("MainMenu") && !Scene.IsChanging;

    public FriendVisit Enter()
    {
        Director.I.Scene.ChangeScene(SceneName.Friend, true);
        Game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("Friend") && FriendManager.I.CharacterDataList.Count > 0);
        return this;
    }

    /// <param name="steps">What to tap, in order, with spaces between them; a number is typed as an id.</param>
    public FriendVisit Do(string steps)
    {
        foreach (string step in steps.Split(' '))
            if (step.All(char.IsDigit))
                Type(step);
            else
                Game.WaitAndTap(step);
        return this;
    }

    /// <summary>Until nothing moves any more.</summary>
    public void Rest() => Game.Run(60);

    public void Dispose() => Game.Dispose();

    void Type(string id)
    {
        Game.RunUntil(() => ScriptTarget.Find("Id/Left") != null);
        var fields = new List<TextField>();
        Scene.Find<IdInputFieldGroup>()!.Object.CollectBelow(fields);
        for (int i = 0; i < fields.Count; i++)
            fields[i].Text = id[(i * 3)..(i * 3 + 3)];
    }
}

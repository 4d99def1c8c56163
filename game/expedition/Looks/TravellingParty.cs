namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Engine;

/// <summary>The members of a party as figures: on their way one behind the other, or together once they are back.</summary>
public sealed class TravellingParty : Component
{
    const string Running = "Run", Waiting = "Wait", Cheering = "Rejoice";

    [Field] CharaSkeletonGraphicView[] heroes;

    /// <summary>Moved along the way; the first hero runs at its head.</summary>
    [Field] CanvasRect? runner;

    /// <summary>Where the way begins and ends, and where the party stands once it is back.</summary>
    [Field] float barMinX, barMaxX, restX;

    /// <param name="members">Those whom the player doesn't have are left out.</param>
    public void Show(IReadOnlyList<int> members, bool isBack)
    {
        if (isBack)
            Place(restX);
        var store = CharacterBehaviourManager.I;
        var party = members.Where(store.CheckCharaIsHave).Select(store.GetCharaData).ToList();
        for (int i = 0; i < heroes.Length; i++)
        {
            var view = heroes[i];
            view.Object.IsActiveSelf = i < party.Count;
            if (i >= party.Count)
                continue;
            string motion = !isBack ? Running : i % 2 == 1 ? Cheering : Waiting;
            view.SetSkeletonChangedCallback(() => view.Skeleton.Figure.Player.Set(motion, isLoop: true));
            view.SetSkeleton(party[i].ModelName, party[i].AdjustScale, party[i].AdjustMix);
        }
    }

    /// <param name="share">Of the way, from 0 to 1.</param>
    public void Walk(float share) => Place(barMinX + (barMaxX - barMinX) * Math.Clamp(share, 0, 1));

    void Place(float x)
    {
        if (runner.IsAlive())
            runner.Offset = runner.Offset with { X = x };
    }
}

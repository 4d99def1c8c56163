/*
 * Turns the placement records of a floor into live objects and keeps them in one list while they
 * stand. GenerateGimmick passes each record to GimmickSetting, which copies a template through
 * Make, and AddGimmickObject then enters the result into the list. An object leaves the list
 * through its own DestroyCallback, so destroying it is enough to have it forgotten. Derived
 * managers add further kinds by overriding GimmickSetting.
 */
namespace Tessaron.Battle.Gimmick;

using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Places what stands on a floor beside enemies, and moves it on.</summary>
public class BaseGimmickManager : Component
{
    public Stone stoneTemplate;
    public Needle needleTemplate;
    public Jumppad jumppadTemplate;
    public RollingRod rollingRodTemplate;
    public RollingIronBall rollingIronBallTemplate;

    protected readonly List<GimmickObject> gimmickObjectList = [];
    /// <summary>
    /// Make copies this into each new object, so one that is placed during a halt starts halted
    /// like the rest.
    /// </summary>
    protected bool isGimmickAction = true;

    public event Action? OnRemoveGimmickCallback;

    public IReadOnlyList<GimmickObject> GimmickObjectList => gimmickObjectList;

    /// <summary>Kind by kind, since each orb looks at what those before it offer.</summary>
    public void GenerateGimmick(IReadOnlyList<SetGimmickData> gimmickDataList, FloorData floorData)
    {
        // Records of one kind keep their given order, since OrderBy is stable. Each object enters
        // the list before the next one is made.
        foreach (var record in gimmickDataList.OrderBy(record => record.GimmickType))
            if (GimmickSetting(record, floorData) is { } gimmick)
                AddGimmickObject(gimmick);
    }

    /// <summary>Null for what needs no object of its own.</summary>
    public virtual GimmickObject? GimmickSetting(SetGimmickData gimmickData, FloorData floorData)
    {
        switch (gimmickData.GimmickType)
        {
            case GimmickType.Stone:
                var stone = Make(stoneTemplate, gimmickData);
                // The stone gets only a whole number from the record, so its turn is set here. The
                // cast drops the fraction: 2.9 becomes 2.
                stone.Object.Rotation = gimmickData.RotateZ;
                stone.SetStatus((int)gimmickData.CommonOne);
                return stone;
            case GimmickType.Needle:
                var needle = Make(needleTemplate, gimmickData);
                needle.SetStatus(gimmickData);
                return needle;
            case GimmickType.JumpPad:
                var pad = Make(jumppadTemplate, gimmickData);
                pad.SetStatus(gimmickData);
                return pad;
            case GimmickType.RollingRod:
                var rod = Make(rollingRodTemplate, gimmickData);
                rod.SetStatus(gimmickData);
                return rod;
            case GimmickType.RollingIronBall:
                var ball = Make(rollingIronBallTemplate, gimmickData);
                ball.SetStatus(gimmickData);
                return ball;
            default:
                return null;
        }
    }

    public void AddGimmickObject(GimmickObject gimmick)
    {
        // A second entry would subscribe RemoveGimmickObject twice and update the object twice a
        // step.
        if (gimmickObjectList.Contains(gimmick))
            return;
        gimmick.DestroyCallback += RemoveGimmickObject;
        gimmick.Object.SetParent(Object);
        gimmickObjectList.Add(gimmick);
    }

    public void RemoveGimmickObject(GimmickObject gimmick)
    {
        // The list is already shorter when the listeners hear of it.
        gimmickObjectList.Remove(gimmick);
        OnRemoveGimmickCallback?.Invoke();
    }

    public virtual void ObjectFixedUpdate()
    {
        // Runs backwards because an update may destroy objects and shorten the list. With five
        // objects, if the one at 3 takes three away, Math.Min(3, 2) - 1 goes on at 1 instead of
        // past the end.
        for (int i = gimmickObjectList.Count - 1; i >= 0; i = Math.Min(i, gimmickObjectList.Count) - 1)
            if (gimmickObjectList[i].IsRunning)
                gimmickObjectList[i].ObjectFixedUpdate();
    }

    public virtual void SetGimmickAction(bool isAction)
    {
        isGimmickAction = isAction;
        foreach (var gimmick in gimmickObjectList)
            gimmick.Enabled = isAction;
    }

    public virtual void RemoveAllGimmickObject()
    {
        // Each Destroy takes its object out of the list through DestroyCallback; a forward loop
        // would skip the one that moves up.
        for (int i = gimmickObjectList.Count - 1; i >= 0; i--)
            gimmickObjectList[i].Destroy();
    }

    /// <summary>A copy that stands in its place before anybody touches it.</summary>
    protected T Make<T>(T template, SetGimmickData gimmickData) where T : GimmickObject
    {
        var gimmick = template.Object.Copy(Object).Get<T>()!;
        gimmick.Position = new(gimmickData.PosX, gimmickData.PosY);
        gimmick.Enabled = isGimmickAction;
        gimmick.Object.IsActiveSelf = true;
        return gimmick;
    }
}

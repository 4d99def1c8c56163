/*
 * Copies a template, found by the name of its GimmickType, and hangs a SetGimmickComponent with
 * the kind and five numbers on the copy. The Common fields hold the numbers for the next thing
 * made by hand; the caller passes them to InstantiateGimmick, which doesn't read them itself.
 * Things from a floor's file bring their own numbers, and their data is then handed to Place.
 */
namespace Tessaron.CreateStage;

using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>Places all but enemies on a floor that is being drawn.</summary>
public sealed class CreateGimmick : Component
{
    public GimmickType GimmickType = GimmickType.Stone;
    public float CommonOne, CommonTwo, CommonThree, CommonFour, CommonFive;
    public MemberType CommonMemberType = MemberType.Player;

    public ObjectRoot Root;

    /// <summary>Each is named after its kind.</summary>
    public SceneObject Templates;

    /// <summary>
    /// Null when no template bears the name, as with a number that the enum doesn't define, whose
    /// ToString gives only digits.
    /// </summary>
    public SceneObject? GetGimmickTemplate(GimmickType gimmickType) => Templates.Find(gimmickType.ToString());

    /// <summary>Sets what is usual for the chosen kind.</summary>
    public void ChangeDefaultCommon()
    {
        (CommonOne, CommonTwo, CommonThree) = GimmickType switch
        {
            GimmickType.Stone or GimmickType.Needle => (10, 0, 0),
            GimmickType.JumpPad => (5, 0, 0),
            GimmickType.RollingRod => (200, 10, 0),
            GimmickType.RollingIronBall => (200, 10, 15),
            _ => (0, 0, 0),
        };
        (CommonFour, CommonFive) = (0, 0);
        if (GimmickType is GimmickType.StartPosition or GimmickType.EnemyAppearanceGate)
            CommonMemberType = MemberType.Player;
    }

    /// <summary>Null, with a line in the log, for a kind that there isn't.</summary>
    public SceneObject? InstantiateGimmick(GimmickType gimmickType, float cOne, float cTwo, float cThree, float cFour, float cFive)
    {
        if (GetGimmickTemplate(gimmickType) is not { } template)
        {
            Log.Error($"ギミックタイプが正しく設定されていません。: {gimmickType}");
            return null;
        }
        var thing = template.Copy(Root.Object);
        (thing.IsActiveSelf, thing.LocalPosition) = (true, default);
        Root.AddObject(thing);
        thing.Add<SetGimmickComponent>().Data = new()
        {
            Type = (int)gimmickType, CommonOne = cOne, CommonTwo = cTwo, CommonThree = cThree, CommonFour = cFour, CommonFive = cFive,
        };
        return thing;
    }

    public void CreateGimmickObject(IReadOnlyList<SetGimmickData> setGimmickDatas)
    {
        // InstantiateGimmick gives null for a kind without a template; the ?. then skips Place,
        // and the rest of the list is still placed.
        foreach (var data in setGimmickDatas)
            InstantiateGimmick(data.GimmickType, data.CommonOne, data.CommonTwo, data.CommonThree, data.CommonFour, data.CommonFive)
                ?.Get<SetGimmickComponent>()!.Place(data);
    }
}

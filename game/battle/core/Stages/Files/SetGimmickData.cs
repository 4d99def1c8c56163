namespace Tessaron.CreateStage;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Where something other than an enemy stands on a floor. What its own numbers mean depends on its kind.</summary>
public sealed class SetGimmickData
{
    [JsonKey("px")] public float PosX;
    [JsonKey("py")] public float PosY;

    /// <summary>In degrees.</summary>
    [JsonKey("rz")] public float RotateZ;

    [JsonKey("t")] public int Type;
    [JsonKey("ca")] public float CommonOne;
    [JsonKey("cb")] public float CommonTwo;
    [JsonKey("cc")] public float CommonThree;
    [JsonKey("cd")] public float CommonFour;
    [JsonKey("ce")] public float CommonFive;

    /// <summary>None for a kind that nobody knows.</summary>
    public GimmickType GimmickType => (GimmickType)Type is var type && Enum.IsDefined(type) ? type : GimmickType.None;
}

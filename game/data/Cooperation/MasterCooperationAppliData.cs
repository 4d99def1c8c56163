namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Another app of the maker, as players of one language see it.</summary>
[Table(MasterKind.CooperationAppli)]
public sealed class MasterCooperationAppliData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public LocalizeType Language;
    [JsonKey("c")] public CooperationAppli Appli;

    /// <summary>A page that a tap opens.</summary>
    [JsonKey("g")] public string DeepLink = "";

    [JsonKey("h"), Asset(Define.ResourceLoad.CooperationTapBannerPath)] public string TapBanner = "";
}

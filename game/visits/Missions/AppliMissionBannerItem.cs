namespace Tessaron.Cooperation;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The banner of another game, with its name: the picture has no words, so that it serves all languages.</summary>
public sealed class AppliMissionBannerItem : Component
{
    [Field] Image bannerImage;
    [Field] Label nameText;

    readonly LatePicture picture = new();

    public void Show(MasterCooperationAppliData appli)
    {
        nameText.Text = Define.GetAppliName(appli.Appli);
        picture.Show(
            appli.TapBanner, bannerImage, null, (name, completed, _) => Director.I.Resource.LoadCooperationTapBanner(name, completed),
            (name, _, _) => Director.I.Resource.GetCooperationTapBanner(name));
    }
}

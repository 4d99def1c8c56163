/*
 * Fills the part that packs have in common, for the buttons that hold it. Show puts the values
 * into the description, hides an empty one and hands the picture to a LatePicture, which gets one
 * function to load it and one to fetch it by name.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What all packs show alike: name, description and picture.</summary>
public sealed class OfferPaper : Component
{
    [Field] Label titleText, descriptionText;
    [Field] Image bannerImage;
    [Field] SceneObject loadingTips;

    readonly LatePicture banner = new();

    public string Title => titleText.Text;
    public Sprite Picture => bannerImage.Sprite ?? default;

    /// <param name="values">For the places that the description leaves open.</param>
    public void Show(ItemShopData offer, ItemSetData set, params object[] values)
    {
        titleText.Text = offer.ShopTitle.NowText;
        // Needs a value for each numbered place: a description with {0} throws a FormatException
        // when no values are given, as with item sets. Surplus values are ignored.
        string description = string.Format(offer.Description.NowText, values);
        descriptionText.Text = description;
        descriptionText.Object.IsActiveSelf = !string.IsNullOrWhiteSpace(description);
        var resources = Director.I.Resource;
        banner.Show(set.ImageName, bannerImage, loadingTips, (name, arrive, _) => resources.LoadItemSet(name, arrive), (name, pivot, _) => resources.GetItemSet(name, pivot));
    }
}

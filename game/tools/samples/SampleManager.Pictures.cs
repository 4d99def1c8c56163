/*
 * Loads weapon icons by the name typed in a field, shows them, and displays screenshots on the
 * page. Loading and showing are separate steps: LoadIcon only fetches, and SetIcon then asks the
 * resource manager for the picture. BindPictures connects the buttons and is called from
 * OnCreated.
 */
namespace Tessaron.Sample;

using Tessaron.Engine;
using Tessaron.Util;

// Pictures that are loaded, and those of the screen.
public sealed partial class SampleManager
{
    const string WeaponIconName = "IconWeapon_000001", LoadIconText = "{0}\nをロードしました。", DeleteIconText = "画像を削除しました。";
    const string NoLoadWeaponIconText = "<color=red>画像がロードされていません。</color>";

    public CommonButton iconLoadButton, iconRemoveButton, iconSetButton, screenShotButton;
    public TextField iconNameField;
    public Label iconLoadText;
    public Image iconImage, screenShotImage;
    public Screenshot screenshot;

    /// <summary>
    /// Made by ShowScreen for the last shot, and disposed when the next one replaces it.
    /// </summary>
    Texture? screenTexture;

    void BindPictures()
    {
        iconLoadButton.SetClick(LoadIcon);
        iconRemoveButton.SetClick(() =>
        {
            Director.I.Resource.ReleaseLoadAll();
            iconLoadText.Text = DeleteIconText;
        });
        iconSetButton.SetClick(SetIcon);
        screenShotButton.SetClick(() =>
        {
            Log.Info("スクリーンショット撮影");
            screenshot.TakeScreenShot(ShowScreen);
        });
    }

    void LoadIcon()
    {
        // Kept for the message, since the field may be edited while the icon loads.
        string name = iconNameField.Text;
        Director.I.Resource.LoadIconWeapon(name, () =>
        {
            if (this.IsAlive())
                iconLoadText.Text = string.Format(LoadIconText, name);
        });
    }

    void SetIcon()
    {
        // Uses the name in the field now, which may differ from the one loaded. On null the image
        // is hidden and the red text asks for a load.
        var icon = Director.I.Resource.GetIconWeapon(iconNameField.Text, new(0.5f));
        iconImage.Sprite = icon;
        iconImage.Enabled = icon != null;
        iconLoadText.Text = icon == null ? NoLoadWeaponIconText : "";
    }

    void ShowScreen()
    {
        // Without a shot, the last picture stays.
        if (screenshot.ScreenshotTexture is not { } image)
            return;
        screenTexture?.Dispose();
        screenTexture = GameLoop.Host.Graphics.CreateTexture(image.Width, image.Height, image.Pixels, mipmaps: true);
        (screenShotImage.Sprite, screenShotImage.Enabled) = (new(screenTexture, new(0.5f)), true);
    }
}

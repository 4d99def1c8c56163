/*
 * Keeps the game's managers in one object that survives scene changes, and makes them reachable
 * through Director.I and short properties such as Dialog or Fade. Create builds it from the
 * "Director" template. From OnCreated to OnDestroyed it also listens to DataStore: broken data
 * opens a dialog, and a reset of the settings clears notifications and temporary data.
 */
namespace Tessaron.Util;

using Tessaron.Achievement;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The root of the game: holds all managers that outlive the scenes.</summary>
public sealed class Director : SingletonComponent<Director>
{
    public SceneManager sceneManager;
    public FadeManager fadeManager;
    public OverlayCanvasManager overlayCanvasManager;
    public SoundManager soundManager;
    public UserCommonManager userCommonManager;
    public DialogManager dialogManager;
    public AdManager adManager;
    public NotificationManager notificationManager;
    public PurchaseManager purchaseManager;
    public SchemeManager schemeManager;
    public AndroidBackKey androidBackKey;
    public LocalLoadManager localLoadManager;
    public TrackingManager trackingManager;
    public AchievementManager achievementManager;

    public SceneManager Scene => sceneManager;
    public FadeManager Fade => fadeManager;
    public OverlayCanvasManager Overlay => overlayCanvasManager;
    public SoundManager Sound => soundManager;
    public UserCommonManager UserCommon => userCommonManager;
    public DialogManager Dialog => dialogManager;
    public AdManager Ad => adManager;
    public NotificationManager Notice => notificationManager;
    public PurchaseManager Purchase => purchaseManager;
    public SchemeManager Scheme => schemeManager;
    public AndroidBackKey BackKey => androidBackKey;
    public LocalLoadManager LocalLoad => localLoadManager;
    public TrackingManager Tracking => trackingManager;
    public AchievementManager Achievement => achievementManager;

    public TemporaryDataStorage TempData { get; } = new();
    public ResourceManager Resource { get; } = new();

    /// <summary>Makes the one that lasts for the whole run; to be called before the first scene is loaded.</summary>
    public static void Create()
    {
        var root = Template.Find("Director").Create();
        root.Name = "Director";
        root.KeepForEver();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Written Engine.Scene because plain Scene would mean the property above.
        sceneManager.ChangeMultiTouchSettings(Engine.Scene.Current.Name);
        Log.Enabled = false;
        // An instance that is no longer alive after base.OnCreated must not subscribe, or its
        // handlers would run beside those of the living one.
        if (!this.IsAlive())
            return;
        DataStore.DataBreak.Found += ReportDataBreak;
        DataStore.SettingsReset += ForgetPlayer;
    }

    protected override void OnDestroyed()
    {
        DataStore.DataBreak.Found -= ReportDataBreak;
        DataStore.SettingsReset -= ForgetPlayer;
    }

    /// <summary>
    /// Repeated reports don't pile up dialogs: OpenSaveDataBreakDialog returns the open one while
    /// it lives.
    /// </summary>
    void ReportDataBreak() => dialogManager.OpenSaveDataBreakDialog();

    /// <summary>
    /// TempData also holds the user id that the dialog for broken data shows, so after a reset that
    /// dialog falls back to an empty id.
    /// </summary>
    void ForgetPlayer()
    {
        notificationManager.DeleteAllLocalNotification();
        TempData.Clear();
    }
}

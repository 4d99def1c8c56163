/*
 * Shows one mission row, which its owner fills with texts, reward and callback before setting its
 * state. The state alone decides which frame, image and button are seen and whether the icon is
 * faded. It stays readable in RewardState, and nothing here changes it after a claim: the owner
 * has to do so or build a new row.
 */
namespace Tessaron.Cooperation;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A mission in another game: what it asks, and what it brings here.</summary>
public sealed class AppliMissionScrollItem : Component
{
    static readonly Color faded = new(0.5f, 0.5f, 0.5f);

    /// <summary>The row as it usually is, once its reward waits, and once nothing is left to do.</summary>
    [Field] SceneObject progressFrame, acceptFrame, doneFrame;

    [Field] Label titleText, descriptionText;
    [Field] CommonItemIcon itemIcon;
    [Field] CommonScrollButton receiveButton;
    [Field] SceneObject notClearedImage, medalImage;

    public enum MissionReward { None, NotCleared, Cleared, Recieved }

    public MissionReward RewardState { get; private set; }

    public void SetTitle(CooperationAppli appli, int id) => titleText.Text = Define.GetMissionName(appli, id);

    public void SetDescription(CooperationAppli appli, int id) => descriptionText.Text = Define.GetMissionDescription(appli, id);

    public void SetReward(CooperationMissionReward type, int quantity)
    {
        // Any other type is logged and leaves the icon and count as they were.
        if (type is not (CooperationMissionReward.Gem or CooperationMissionReward.Money))
        {
            Log.Warning("ジェム、ゴールド以外は設定できません。");
            return;
        }
        itemIcon.SetImageByTypePath(type == CooperationMissionReward.Gem ? ItemType.Gem : ItemType.Money, "");
        itemIcon.SetRare(ItemType.Gem, Rarity.Normal);
        itemIcon.SetCountHideOne(quantity, "{0}");
    }

    public void SetReceiveCallback(Action? callback) => receiveButton.SetClick(callback);

    /// <param name="state">None while the games aren't linked.</param>
    public void ChangeRewardState(MissionReward state)
    {
        RewardState = state;
        // Open means linked and not yet received. None and Recieved share the faded icon and the
        // done frame; what tells them apart is the image, notClearedImage for None and the medal
        // for Recieved.
        bool isOpen = state is MissionReward.NotCleared or MissionReward.Cleared;
        notClearedImage.IsActiveSelf = state is MissionReward.None or MissionReward.NotCleared;
        // The button can be pressed only in the Cleared state, so a reward is claimed from no
        // other row.
        receiveButton.Object.IsActiveSelf = acceptFrame.IsActiveSelf = state == MissionReward.Cleared;
        medalImage.IsActiveSelf = state == MissionReward.Recieved;
        progressFrame.IsActiveSelf = state == MissionReward.NotCleared;
        doneFrame.IsActiveSelf = !isOpen;
        itemIcon.SetIconColor(isOpen ? Color.White : faded);
        itemIcon.SetCountColor(isOpen ? Color.White : faded);
    }
}

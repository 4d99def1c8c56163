namespace Tessaron.PvpTop;

using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>A player on the board. The first three wear medals.</summary>
public sealed class PvpRankingContent : Component
{
    [Field] PvpUserBase pvpUserBase;
    [Field] Label rankingText;
    [Field] Image rankingImage;

    /// <summary>Below the player's own row, and below that of the best one.</summary>
    [Field] SceneObject ownImage, bestImage;

    /// <summary>From the first place on.</summary>
    [Field] Sprite[] rankingSprites;

    public void Initialize(Action<PvpOtherUserData> detailButtonClickCallback, ScrollView scroll) => pvpUserBase.SetDetailButton(detailButtonClickCallback, scroll);

    public void SetUserData(PvpOtherUserData player, string ownUserId)
    {
        pvpUserBase.SetUserData(player, isPractice: false);
        bool hasMedal = player.ClassOrder >= 1 && player.ClassOrder <= rankingSprites.Length;
        rankingText.Object.IsActiveSelf = !hasMedal;
        rankingImage.Object.IsActiveSelf = hasMedal;
        if (hasMedal)
            rankingImage.Sprite = rankingSprites[player.ClassOrder - 1];
        ownImage.IsActiveSelf = player.UserId == ownUserId;
        bestImage.IsActiveSelf = player.ClassOrder == 1 && player.UserId != ownUserId;
    }
}

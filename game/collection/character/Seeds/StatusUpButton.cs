namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Opens the pot of a value's seeds, and says whether one can be planted. What is missing is told there.</summary>
public sealed class StatusUpButton : CommonButton
{
    static readonly Color notEnoughColor = new ByteColor(128, 128, 128);

    [Field] SeedStatus seedStatus;
    [Field] SceneObject maxText;

    /// <summary>Grey while gold or seeds are missing.</summary>
    [Field] Image plusText;

    /// <summary>Red like all marks of what waits: seeds lay unused where the plus stood alone.</summary>
    [Field] SceneObject readyMark;

    [Field] Label countText;

    public void SetView()
    {
        var shown = CharacterDetailSingleManager.I;
        int count = shown.GetStatusUpCount(seedStatus);
        bool isNotMax = count < CharacterDetailSingleManager.StatusUpMaxTimes;
        countText.Text = string.Create(CultureInfo.InvariantCulture, $"{count}/{CharacterDetailSingleManager.StatusUpMaxTimes}");
        maxText.IsActiveSelf = !isNotMax;
        plusText.Object.IsActiveSelf = isNotMax;
        bool isEnough = DataStore.User.GetTotalGold() >= shown.GetStatusUpUseCost(seedStatus)
            && shown.GetSeedCount(seedStatus) + shown.GetResetSeedCount(seedStatus) >= shown.GetStatusUpUseItemCount();
        plusText.Color = isEnough ? Color.White : notEnoughColor;
        readyMark.IsActiveSelf = isNotMax && isEnough && !shown.IsPunitiveForceSortieing;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetClick(() => CharacterDetailSingleManager.I.OpenStatusUpDialog(seedStatus));
        CharacterDetailSingleManager.I.OnDataChangeEvent += SetView;
    }
}

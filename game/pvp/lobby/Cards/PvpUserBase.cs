namespace Tessaron.PvpTop;

using System.Globalization;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The card of another player: who they are, how strong, and where they stand. Templates show of it what they have room for.</summary>
public sealed class PvpUserBase : Component
{
    /// <summary>Of whoever has no place in a ranking.</summary>
    const int NoPlace = -1;

    /// <summary>Baskets may hold a hero that this version of the game doesn't know.</summary>
    const string UnknownFace = "nobody";

    [Field] CharacterIcon? charaIcon;

    /// <summary>The hero from head to foot, for large cards.</summary>
    [Field] CharaSkeletonGraphicView? charaFigure;

    [Field] Label? nameText, combatPointText, battlePointText;
    [Field] List<Label> rankTextList = [], rankingClassTypeTextList = [];
    [Field] Image? classTypeImage;
    [Field] GradationController? gradationController;
    [Field] CommonScrollButton? userDetailButton;

    PvpOtherUserData? otherUserData;
    IReadOnlyList<CharacterData>? characterDataList;

    IReadOnlyList<CharacterData> Heroes => characterDataList ??= DataStore.Character.LoadMaster();

    /// <param name="isPractice">Whether it names the class in place of the player's place in it.</param>
    public void SetUserData(PvpOtherUserData otherUserData, bool isPractice)
    {
        var hero = Heroes.FirstOrDefault(row => row.Id == otherUserData.DeckData.CharacterId);
        SetUserData(otherUserData, hero?.IconName ?? UnknownFace, isPractice);
        charaFigure?.Object.IsActiveSelf = hero != null;
        if (hero != null)
            charaFigure?.SetSkeleton(hero.ModelName, hero.AdjustScale, hero.AdjustMix);
    }

    /// <inheritdoc cref="SetUserData(PvpOtherUserData, bool)"/>
    public void SetUserData(PvpOtherUserData otherUserData, string characterIconName, bool isPractice)
    {
        this.otherUserData = otherUserData;
        if (nameText != null)
            (nameText.Text, nameText.Language) = (otherUserData.UserName, GetFont(otherUserData.LocalizeType));
        foreach (var text in rankTextList)
            text.Text = otherUserData.UserRank.ToString(CultureInfo.InvariantCulture);
        Write(combatPointText, otherUserData.CombatPoint);
        Write(battlePointText, otherUserData.BattlePoint);
        classTypeImage?.Sprite = PvpClassSpriteLoader.I.GetEmblem(otherUserData.PvpClassType);
        ShowPlace(otherUserData, isPractice);
        charaIcon?.SetSpriteByPath(characterIconName);
    }

    /// <param name="scrollRect">The list that a finger on the button can still move.</param>
    public void SetDetailButton(Action<PvpOtherUserData>? callback, ScrollView? scrollRect)
    {
        userDetailButton?.SetScroll(scrollRect);
        userDetailButton?.SetClick(() => callback?.Invoke(otherUserData!));
    }

    /// <summary>The language in whose letters somebody has written the own name.</summary>
    public static string GetFont(LocalizeType localizeType) => Define.Localize(localizeType == LocalizeType.None ? LocalizeType.English : localizeType);

    void ShowPlace(PvpOtherUserData player, bool isPractice)
    {
        string place = isPractice ? Localization.GetText(LocalizeSheet.Define, "PvpClassList", (int)player.PvpClassType)
            : player.ClassOrder == NoPlace ? Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 12)
            : string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 11), player.ClassOrder);
        foreach (var text in rankingClassTypeTextList)
            text.Text = place;
        if (gradationController == null)
            return;
        if (isPractice)
            ColorDefine.PvpClassTypeGradation(gradationController, player.PvpClassType);
        else
            gradationController.SetColor(Color.White);
    }

    static void Write(Label? label, int number) => label?.Text = Thousands.Write(number);
}

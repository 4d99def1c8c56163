/*
 * Fills the book of heroes from the master data and wires its parts together at the start. Heroes
 * whose book time has come are listed once; BookPages then asks for the count and the icons of a
 * page through the functions given to it, and BookReward reads the number of owned heroes. The
 * list has to be ready before the pages are initialized, because that shows the first page at
 * once. While a hero's details are open, flicks turn no page.
 */
namespace Tessaron.Book;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The book of heroes: all there are, and who has joined the player.</summary>
public sealed class CharacterBookManager : Component
{
    /// <summary>Gems are due after so many heroes.</summary>
    public const int RewardConditionsCharacterCount = 6;

    [Field] BookPages pages;
    [Field] BookReward reward;
    [Field] CommonButton backButton;
    [Field] Label allCompleteRatingText;
    [Field] List<CharacterBookIcon> topLineCharacterBookIconList, bottomLineCharacterBookIconList;

    List<CharacterData> characterDataList = [];
    bool isDetailOpen;

    static CharacterBehaviourManager Heroes => CharacterBehaviourManager.I;

    static int OwnedCount => Heroes.GetAllUserChara().Count;

    protected override void OnStarted()
    {
        BookScene.Begin(Object, backButton);
        Heroes.Init();
        long now = Director.I.UserCommon.GetNowTime();
        characterDataList = [.. DataStore.Character.LoadMaster().Where(hero => hero.StartTimeBook < now).OrderBy(hero => hero.Id)];
        allCompleteRatingText.Text = BookPages.Rate(OwnedCount, characterDataList.Count);
        // Icons are reused from page to page, so the click looks up the hero when tapped, not when
        // it is set.
        foreach (var icon in topLineCharacterBookIconList.Concat(bottomLineCharacterBookIconList))
            icon.CommonButton.SetClick(() => SetDataWeaponDetailDialogLevelMax(icon.CharacterData));
        reward.Initialize(
            RewardConditionsCharacterCount, static () => OwnedCount, DataStore.Character.GetCharacterBookReward, DataStore.Character.SaveCharacterBookReward);
        // The highest page number in the data is the last page, whatever the number of heroes. Max
        // throws on an empty sequence, hence the 1.
        pages.Initialize(characterDataList.Select(hero => hero.PageNumber).DefaultIfEmpty(1).Max(), Count, SetCharacterStatus, () => isDetailOpen);
    }

    /// <summary>
    /// The collection number decides the place on the page; equal numbers keep the order by Id,
    /// since the sort is stable.
    /// </summary>
    List<CharacterData> FindPage(int page) => [.. characterDataList.Where(hero => hero.PageNumber == page).OrderBy(hero => hero.CollectionId)];

    (int Owned, int Count) Count(int page)
    {
        var heroes = FindPage(page);
        return (heroes.Count(hero => Heroes.CheckCharaIsHave(hero.Id)), heroes.Count);
    }

    /// <summary>
    /// Passing the upper line's length keeps a page that fits there in one line. With 5 places
    /// above, 5 heroes stay in it, while 7 split into 4 above and 3 below.
    /// </summary>
    void SetCharacterStatus(int page) => BookScene.Fill(
        topLineCharacterBookIconList, bottomLineCharacterBookIconList, FindPage(page), static (icon, hero) => icon.SetCharacterData(hero, Heroes.CheckCharaIsHave(hero.Id)),
        oneLine: topLineCharacterBookIconList.Count);

    /// <summary>Shows what a hero can become.</summary>
    void SetDataWeaponDetailDialogLevelMax(CharacterData hero)
    {
        // Set before the details open, so that a callback clearing it can't be overwritten
        // afterwards.
        isDetailOpen = true;
        Heroes.OnOpenDetails(hero, () => isDetailOpen = false);
    }
}

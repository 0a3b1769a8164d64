using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>A hero whom the player can visit in a mansion, and the hero's current relationship with the player.</summary>
public sealed record Host(HeroHeroClassData Row)
{
    private const int MasterLevel = 50;
    private const int FinestGift = 5;

    // Ids of the kinds of gifts.
    private const int Wine = 1;
    private const int Arms = 2;
    private const int Tea = 3;
    private const int Books = 4;

    public static int LessonsLeft => (int)Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.CLI_FOREVER_LEARN_TIMES);

    public int Class => Row.ID;

    public string Name => Util._T(Row.Name1);

    public Friendship Friendship => Player.GetHeroFriendshipByClass(Class) is { } known ? new Friendship(known.Level, known.Exp) : default;

    public int BusySeconds => Util.GetHeroCdTime(Class);

    public int GiftsToday => (int)Player.PlayerAttributeData.GetUserAttrValue((uint)Row.GiftDailyLimitATTR);

    public bool TakesNoMoreGifts => GiftsToday >= Row.GiftDailyLimit;

    /// <summary>The server's data about the hero; null until it has arrived.</summary>
    public LocalHeroClassData? Person => WorldData.Instance.GetHeroClass(Class);

    /// <summary>The player's active quests with this hero in the current mansion.</summary>
    public IEnumerable<LocalQuestData> Quests =>
        Player.Quest.Where(quest => quest.IsInProgress && quest.HostClass == Class && quest.IsInPlace(Player.CurrentCityId, CityBuildingType.MANSION));

    /// <summary>
    /// Id of the next award for the player's friendship with this hero. The player gets the award at the next friendship level. At the highest level,
    /// they get it each time their friendship points reach the maximum.
    /// </summary>
    public int NextAward
    {
        get
        {
            if (Friendship.IsBest)
                return Row.InfanityFriendshipAward;
            return Row.FriendshipAwards is [_, ..] awards ? awards[Math.Min(Friendship.Level, awards.Length - 1)] : 0;
        }
    }

    /// <summary>
    /// The background of the room in which the hero receives visitors. It shows weapons, books or silk, depending on the kind of gift that the hero
    /// likes best.
    /// </summary>
    public Texture? Room => ResourceManager.getBackground(Row.GiftType switch
    {
        [Wine or Arms, ..] => "armoury",
        [Tea or Books, ..] => "study",
        _ => "mansion_room",
    });

    /// <summary>Explains for which gifts the hero gives something in return.</summary>
    public string ReturnTerms => Util.Fill(
        "LOC_UI_VISIT_MANSION_ACTION_RECEIVE_AWARD_DESC",
        Util._T($"LOC_UI_GIFT_LEVEL_DESC_{(Row.BackGiftQuality is >= 1 and <= FinestGift ? Row.BackGiftQuality : 1)}"));

    public static Host Of(int heroClass) => new(HeroHeroClassTable.Instance.findById(heroClass) ?? new HeroHeroClassData { ID = heroClass });

    /// <summary>Returns the data that is needed to show this hero on a card. The player doesn't have to own the hero.</summary>
    public LocalHeroData Likeness() => Util.localHero(0, HeroHeroTable.Instance.findByClass(Class)?.ID ?? 0, Person?.HeroLevel ?? MasterLevel, 0);

    /// <summary>Returns how much this hero values a gift: 1 as usual, more for a gift that the hero likes.</summary>
    public float TasteFor(ItemPropData gift) => GiftListGift.FactorOf(gift, Class);

    /// <summary>
    /// Returns how well a student learns from this hero. A higher number is better: below 0 is fair, 0 is good, above 0 is excellent. Null if the
    /// table of heroes doesn't contain the student.
    /// </summary>
    public int? GradeOf(LocalHeroData student)
    {
        if (HeroHeroClassTable.Instance.findById(student.BaseHeroData.Class) is not { } own)
            return null;
        return own.Star - Row.Star + (own.ID == Class ? 1 : 0);
    }

    /// <summary>
    /// Asks the mansion to open another page about this hero. If <paramref name="page"/> is empty, the mansion only hides the current page.
    /// </summary>
    public void Open(string page) =>
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BUILDING_CITY_MANSION_SWITCH, new Const.CityMansionSwitchPanel(page, Class));
}

using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>A hero in a mansion, and how the player stands with him now.</summary>
public sealed record Host(HeroHeroClassData Row)
{
    private const int MasterLevel = 50;
    private const int FinestGift = 5;

    // Kinds of presents.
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

    /// <summary>What the world knows of him; null until it has been told.</summary>
    public LocalHeroClassData? Person => WorldData.Instance.GetHeroClass(Class);

    /// <summary>The accepted quests that send the player to him in this mansion.</summary>
    public IEnumerable<LocalQuestData> Quests =>
        Player.Quest.Where(quest => quest.IsInProgress && quest.HostClass == Class && quest.IsInPlace(Player.CurrentCityId, CityBuildingType.MANSION));

    /// <summary>What the next level brings; from the last one on, what further gifts do.</summary>
    public int NextAward
    {
        get
        {
            if (Friendship.IsBest)
                return Row.InfanityFriendshipAward;
            return Row.FriendshipAwards is [_, ..] awards ? awards[Math.Min(Friendship.Level, awards.Length - 1)] : 0;
        }
    }

    /// <summary>Where guests are received: among weapons, books or silk, by the presents that please most.</summary>
    public Texture? Room => ResourceManager.getBackground(Row.GiftType switch
    {
        [Wine or Arms, ..] => "armoury",
        [Tea or Books, ..] => "study",
        _ => "mansion_room",
    });

    /// <summary>Says for which gifts he gives something back.</summary>
    public string ReturnTerms => Util.Fill(
        "LOC_UI_VISIT_MANSION_ACTION_RECEIVE_AWARD_DESC",
        Util._T($"LOC_UI_GIFT_LEVEL_DESC_{(Row.BackGiftQuality is >= 1 and <= FinestGift ? Row.BackGiftQuality : 1)}"));

    public static Host Of(int heroClass) => new(HeroHeroClassTable.Instance.findById(heroClass) ?? new HeroHeroClassData { ID = heroClass });

    /// <summary>A hero of his class, for cards.</summary>
    public LocalHeroData Likeness() => Util.localHero(0, HeroHeroTable.Instance.findByClass(Class)?.ID ?? 0, Person?.HeroLevel ?? MasterLevel, 0);

    /// <summary>How much more than others, or less, he cares for a gift.</summary>
    public float TasteFor(ItemPropData gift) => GiftListGift.FactorOf(gift, Class);

    /// <summary>How well a hero learns from him: above 0 very well, below 0 poorly. Null for one whose class is unknown.</summary>
    public int? GradeOf(LocalHeroData student)
    {
        if (HeroHeroClassTable.Instance.findById(student.BaseHeroData.Class) is not { } own)
            return null;
        return own.Star - Row.Star + (own.ID == Class ? 1 : 0);
    }

    /// <summary>Asks the mansion for another of its pages about him; with an empty name for none.</summary>
    public void Open(string page) =>
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BUILDING_CITY_MANSION_SWITCH, new Const.CityMansionSwitchPanel(page, Class));
}

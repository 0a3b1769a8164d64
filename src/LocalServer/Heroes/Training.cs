using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Trains the five attributes of a hero. Each attribute is trained with its own kind of item, a manual.</summary>
internal static class Training
{
    private const int FirstManual = 201;

    /// <summary>The attributes that heroes can train with manuals, in the order of the manuals' ids.</summary>
    private static readonly (Func<HeroInfo, HeroAttr> Of, Func<HeroPropertyLevelUpData, int> Need)[] attributes =
    [
        (static hero => hero.ExtraStrength ??= new(), static row => row.StrengthExp),
        (static hero => hero.ExtraLeadership ??= new(), static row => row.LeadershipExp),
        (static hero => hero.ExtraWisdom ??= new(), static row => row.WisdomExp),
        (static hero => hero.ExtraCharm ??= new(), static row => row.CharmExp),
        (static hero => hero.ExtraLuck ??= new(), static row => row.LuckExp),
    ];

    [Uses(ItemType.ITEM_PROPERTY_BOOK)]
    public static void Study(Player player, HeroItemUse manuals)
    {
        var kind = manuals.Row.ID - FirstManual;
        Refusal.Unless(kind >= 0 && kind < attributes.Length, ErrorCode.ItemTypeError);
        Gain(player, manuals.Hero, kind, (uint)manuals.Row.ExtraValue * manuals.Number);
    }

    /// <summary>
    /// Returns how much experience an attribute has gained since its last level, and how much it needs in total for the next level. Throws a <see
    /// cref="Refusal"/> if the attribute is at its maximum.
    /// </summary>
    public static (uint Gathered, uint Need) Progress(Player player, HeroInfo hero, int kind) =>
        (attributes[kind].Of(hero).Exp, Need(player, hero, kind) ?? throw new Refusal(ErrorCode.ExceedUpperLimit));

    public static bool CanGrow(Player player, HeroInfo hero, int kind) => Need(player, hero, kind) != null;

    /// <summary>
    /// Adds experience to an attribute. If this completes a level, the rest counts towards the next one. At the highest level, the rest is lost.
    /// </summary>
    public static void Gain(Player player, HeroInfo hero, int kind, uint experience)
    {
        var attribute = attributes[kind].Of(hero);
        var before = attribute.Lv;
        attribute.Exp = Progress(player, hero, kind).Gathered + experience;
        for (; Need(player, hero, kind) is { } need && attribute.Exp >= need; attribute.Lv++)
            attribute.Exp -= need;
        if (Need(player, hero, kind) == null)
            attribute.Exp = 0;
        if (attribute.Lv > before)
            player.Report(new HeroGrown());
    }

    /// <summary>
    /// Adds experience to an attribute. Does nothing if the attribute is at its maximum. Use this method for awards: <see cref="Gain"/> would throw a
    /// <see cref="Refusal"/> at the maximum, and the player would lose the whole award.
    /// </summary>
    public static void GainWhatFits(Player player, HeroInfo hero, int kind, uint experience)
    {
        if (CanGrow(player, hero, kind))
            Gain(player, hero, kind, experience);
    }

    private static uint? Need(Player player, HeroInfo hero, int kind) =>
        player.Realm.Tables.Get<HeroPropertyLevelUpTable>().findByLevel((int)attributes[kind].Of(hero).Lv + 1) is { } next
            ? (uint)attributes[kind].Need(next)
            : null;
}

using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>Finds the name, description and picture of an item or another award.</summary>
/// <param name="IsPerson">Only used if <paramref name="Type"/> is HERO. True if <paramref name="Id"/> is the class id of a hero, which is the same
/// for all cards of this hero. False if <paramref name="Id"/> is the id of a single hero card.</param>
public readonly record struct ThingFacts(AwardItemType Type, int Id, bool IsPerson = false)
{
    public ItemPropData? Item { get; } = Type switch
    {
        AwardItemType.ITEM => ItemPropTable.Instance.findById(Id),
        // The award is a single page of a skill book. It has no table row of its own, so use the row of the whole book.
        AwardItemType.HERO_PATCH => ItemPropTable.Instance.findById(Id + Util.SkillBook),
        _ => null,
    };

    public HeroHeroData? Card { get; } = Type == AwardItemType.HERO && !IsPerson ? HeroHeroTable.Instance.findById(Id) : null;

    public HeroHeroClassData? Person { get; } =
        IsOfPerson(Type) || (Type == AwardItemType.HERO && IsPerson) ? HeroHeroClassTable.Instance.findById(Id) : null;

    public bool IsCommon => !IsOfPerson(Type) && Type is not (AwardItemType.ITEM or AwardItemType.HERO or AwardItemType.HERO_PATCH);

    public string Name => (Item?.Name ?? Card?.Name1 ?? Person?.Name1) is { } key ? Util._T(key) : Util.getCommmonItemName(Type, Id);

    public string Description
    {
        get
        {
            if (Item != null)
                return ItemSources.DescriptionOf(Item);
            if (Type == AwardItemType.GENERALSOUL && Person != null && HeroGeneralSoulTable.Instance.findByStar(Person.Star) is { } price)
                return Util.Fill("LOC_SOUL_OF", Name, price.Number);
            return (Card?.Desc ?? Person?.Desc) is { } key ? Util._T(key) : ItemSources.GetCommonItemDesc(Type, Id);
        }
    }

    public Texture? Icon
    {
        get
        {
            if (Item != null)
                return ResourceManager.getItemIcon((uint)Item.ID);
            return (Card?.Class ?? Person?.ID) is { } person ? ResourceManager.getHeroIconByClass(person) : ResourceManager.getAwardItemIcon((int)Type, Id);
        }
    }

    private static bool IsOfPerson(AwardItemType type) =>
        type is AwardItemType.FRIENDSHIP or AwardItemType.GENERALSOUL or AwardItemType.ACTIVITY_HERO_PATCH;
}

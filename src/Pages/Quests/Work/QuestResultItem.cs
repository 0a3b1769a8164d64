using Hufu.Engine;
using Hufu.Game.Heroes;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>Shows how much each of a hero's attributes has gained from the work on a quest. The numbers count up by one point per frame.</summary>
public sealed class QuestResultItem : Component
{
    private const int FramesBeforeCounting = 30;

    public Node Face;
    public CommonHeroEntry Head;
    public Effect HeroEffect;

    /// <summary>The attributes in this order: strength, leadership, wisdom, charm.</summary>
    public QuestResultItemPropertyUp[] PropertyInfos;

    private int frames;

    /// <summary>Shows a hero and the experience they have gained.</summary>
    /// <returns>False if the player no longer has the hero.</returns>
    public bool Init(DoQuestAward award)
    {
        if (Player.GetHeroByUid((long)award.HeroId) is not { } hero)
            return false;
        frames = 0;
        HeroEffect.Node.Active = false;
        Head.InitHero(hero);
        foreach (var (type, row) in PropertyInfos.Index())
            row.InitProperty(hero, HeroTrait.All[type], (int)award.AwardType.Zip(award.Awardnum).LastOrDefault(line => line.First == type).Second);
        return true;
    }

    protected override void OnUpdate()
    {
        if (++frames == FramesBeforeCounting)
            HeroEffect.Node.Active = true;
        if (frames < FramesBeforeCounting)
            return;
        foreach (var row in PropertyInfos)
            row.UpdateProperty();
    }
}

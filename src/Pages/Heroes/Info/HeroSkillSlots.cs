using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>The eight slots for a hero's skills.</summary>
/// <remarks>Slots 1 to 3 are for the hero's own skills. Slot 4 is for the skill from the first awakening. Slots 5 to 7 are for skills learned from
/// books. Slot 8 is for the skill from the second awakening.</remarks>
public sealed class HeroSkillSlots : PagePart
{
    private const int AwakeningPlace = 3;
    private const int FirstLearnt = 4;
    private const int UniquePlace = 7;
    private const float EffectDelay = 0.2f;
    private const string Awakened = "LOC_UI_COMMON_AWAKEN_LEVEL_1";
    private const string Peerless = "LOC_UI_COMMON_AWAKEN_LEVEL_2";

    public HeroInfoSkillButton[] Slots;

    /// <summary>Pale frames that fill the places of hidden slots.</summary>
    public Node[] SkillBgs;

    private Const.SkillChangeData? pendingEffect;

    public void UpdateSkillList(LocalHeroData hero)
    {
        foreach (var slot in Slots)
            slot.Hide(hero);
        PlaceOwnSkills(hero);
        PlaceLearntSkills(hero);
        for (var i = 0; i < Slots.Length; i++)
            SkillBgs[i].Active = !Slots[i].Node.Active;
    }

    /// <summary>Plays an effect on a skill that the hero has just learned.</summary>
    public void ShowLearnt(int skillId)
    {
        if (skillId > 0)
            Play(WorldUISfxHelper.UI_SFX_SKILL_LERAN_SKILL_RIGHT, Array.FindIndex(Slots, slot => slot.SkillId == skillId));
    }

    protected override void Follow(Following on) => on.Hear(Const.UIEvents.EVENT_HERO_INFO_SKILL_LEVEL_UP_EFFECT, (EventArgs change) =>
    {
        pendingEffect = change as Const.SkillChangeData;
        CallLater(EffectDelay, ShowSkillEffect);
    });

    private static string OpensAt(string stage, string promotion = "") => Util.Fill("LOC_UI_STAR_UP_SKILL_UNLOCK_CONDITION", stage, promotion);

    /// <summary>Returns the id of the skill that a hero gets from an awakening; 0 if there is none.</summary>
    private static int SkillOfAwakening(LocalHeroData hero, string awakening)
    {
        var condition = OpensAt(Util._T(awakening));
        return hero.GetAllWillUnlockSkill().Find(skill => skill.UnlockCondition == condition)?.SkillId ?? 0;
    }

    private void PlaceOwnSkills(LocalHeroData hero)
    {
        var firstForm = new LocalHeroData { BaseHeroData = hero.FirstForm };
        var awakening = SkillOfAwakening(firstForm, Awakened);
        var unique = SkillOfAwakening(firstForm, Peerless);
        foreach (var skill in hero.HeroSkills.Where(static skill => !skill.IsLearnSkill))
            PlaceFor(skill.BaseSkillData.ID, skill.skillPos - 1)?.SetSkillButton(skill, hero, showLevel: true);
        foreach (var coming in hero.GetAllWillUnlockSkill().Where(coming => hero.FindUnlockedSkill(coming.SkillId) == null))
            PlaceFor(coming.SkillId, -1)?.SetSkillButton(coming, hero);
        Slots[AwakeningPlace].Background.SpriteName = awakening == 0 ? "HeroInfo_SkillFrame" : "HeroInfo_SkillFrame_1";
        Slots[UniquePlace].Background.SpriteName = "HeroInfo_SkillFrame_2";

        HeroInfoSkillButton? PlaceFor(int skillId, int wish)
        {
            if (skillId == unique)
                return Slots[UniquePlace];
            return skillId == awakening ? Slots[AwakeningPlace] : FreePlace(wish, 0, FirstLearnt);
        }
    }

    private void PlaceLearntSkills(LocalHeroData hero)
    {
        foreach (var skill in hero.HeroSkills.Where(static skill => skill.IsLearnSkill))
            FreePlace(skill.skillPos - 1, FirstLearnt, UniquePlace)?.SetSkillButton(skill, hero, showLevel: true);
        var classStar = HeroOrder.StarOf(hero.BaseHeroData.Class);
        if (HeroSkillLearnCardSlotTable.Instance.find(row => row.ID == classStar) is not { } places)
            return;
        string[] conditions = [places.Slot1Condition, places.Slot2Condition, places.Slot3Condition];
        foreach (var (slot, condition) in Slots[FirstLearnt..].Zip(conditions.Take(places.SlotNum)))
        {
            if (slot.IsStudied || condition.Split(';') is not [var first, var second]
                || !int.TryParse(first, out var star) || !int.TryParse(second, out var step))
            {
                continue;
            }

            if ((hero.BaseHeroData.Star, hero.HeroStarLevel).CompareTo((star, step)) >= 0)
                slot.SetEmpty(hero);
            else
                slot.SetLockCondition(hero, OpensAt(LocalHeroData.GetStringLockCondition(star, hero.BaseHeroData.Class), HeroTexts.Promotion(step)));
        }
    }

    /// <summary>Returns a free slot for a skill; null if there is none.</summary>
    /// <param name="wish">Index of the preferred slot. If it isn't free, the first free slot is used.</param>
    /// <param name="from">Index of the first slot that is allowed.</param>
    /// <param name="end">Index after the last slot that is allowed.</param>
    private HeroInfoSkillButton? FreePlace(int wish, int from, int end) =>
        wish >= from && wish < end && Slots[wish].IsEmpty ? Slots[wish] : Array.Find(Slots[from..end], static slot => slot.IsEmpty);

    private void ShowSkillEffect()
    {
        if (pendingEffect is { type: SkillState.AddSkill } added)
            Play(WorldUISfxHelper.UI_SFX_SKILL_LERAN_SKILL_RIGHT, added.skillPos - 1);
        else if (pendingEffect is { type: SkillState.Lock, IsLevelUp: false } fed)
            Play(WorldUISfxHelper.UI_SFX_SKILL_NOLEVELUP, fed.skillPos - 1);
    }

    private void Play(string effect, int place)
    {
        if (IsRunning && Slots.ElementAtOrDefault(place) is { } slot)
            WorldUISfxHelper.CreateUISfx(effect, slot.SkillIcon.Node, Node.GetInParents<Panel>())?.DestroySelf = true;
    }
}

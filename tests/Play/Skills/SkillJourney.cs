using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Heroes;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Base of tests of heroes' skills.</summary>
public abstract class SkillJourney(PlayedRuler game) : RosterTest(game)
{
    protected const int Charge = 1001;
    protected const int Cleave = 1002;
    protected const int Steadfast = 1052;
    protected const int Notes = 5501;

    /// <summary>
    /// Id of a hero whose first skill is Charge. The second skill, Volley, unlocks at level 10. The hero also has one slot for a skill learnt from a
    /// book.
    /// </summary>
    protected const uint GongsunZan = 29;

    protected static bool IsLucky => PlayedGame.Sees(Util._T("LOC_SKILL_CRIT")) || PlayedGame.Sees(Util._T("LOC_SKILL_INSIGHT"));

    protected static int BookOf(int skill) => skill + 10_000;

    protected static int Held(int item) => Player.GetPropByid(item)?.Number ?? 0;

    protected static SkillProgress Progress(LocalHeroData hero, int skill) => SkillProgress.Of(hero.FindUnlockedSkill(skill)!);

    /// <summary>Replaces all skill books in the player's bag with the given ones.</summary>
    protected void Shelve(params (int Item, uint Number)[] books) => Arrange(player =>
    {
        foreach (var stack in player.Items.Where(stack => Bag.Row(player, stack.Id).Type is ItemType.ITEM_BOOK_SKILL or ItemType.ITEM_SKILL_BOOK_EXP).ToList())
            Bag.Take(player, stack, stack.Num);
        foreach (var (item, number) in books)
            Bag.Put(player, (uint)item, number);
    });

    /// <summary>Taps a skill slot on the hero's page and waits until the panel has slid in.</summary>
    protected HeroSkillUp OpenPlace(HeroInfoUI page, int place)
    {
        Tap(page.Skills.Slots[place]);
        Game.Until(() => page.HeroSkillUpUI.IsRunning && page.HeroSkillUpUI.TweenBackgound.LocalPosition.X == 0);
        return page.HeroSkillUpUI;
    }

    protected void Confirm() => Tap(Game.Await<Hufu.Pages.Common.MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM).YesButton);

    /// <summary>
    /// Taps a button that uses skill books, and returns as soon as the skill's progress changes. If the result is a lucky one, the game shows a
    /// message for a short time. The test can check for this message because the method returns so early.
    /// </summary>
    protected void Feed(HeroSkillUp panel, Component button)
    {
        var before = panel.Progress;
        PlayedGame.Tap(button.Node);
        Game.Until(() => panel.Progress != before);
    }
}

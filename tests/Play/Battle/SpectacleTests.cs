/*
 * Lets chosen heroes fight and waits until the screen or the state of the battle has shown a set
 * of named sights. TakeTheField gives the player's heroes new ids, levels and skills and starts
 * the fight. Order then casts active skills by touch, and Watch checks the conditions again and
 * again until each has been true once. The conditions read the running battle through Own, Enemy
 * and Fight, and some remember values from earlier checks. Own follows the order of the cards, so
 * Own[2] is the legion of the third card.
 */
using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.Tables;
using static Hufu.Tables.SoldierType;

namespace Hufu.Play.Tests.Battle;

/// <summary>Checks that the player can see the actions of the soldiers and the effects of the heroes' skills.</summary>
public sealed class SpectacleTests : PlayedBattle
{
    private const uint GuanYu = 2, ZhaoYun = 4, HuangZhong = 5, ZhugeLiang = 7, ZhangLiao = 11, DianWei = 12, GuoJia = 14, XunYu = 15;
    private const uint XiaoQiao = 26, MengHuo = 31, LiaoHua = 34;
    private const int Medicine = 1008, Taunt = 1011, Confusion = 1012, Rearguard = 1020, StrawArmy = 1022, NightRaid = 1023, Breakthrough = 1025;
    private const int Revival = 1026, Vanguard = 1051;

    private static List<LegionControllerBase> Own => Fight.Legions.MyLegions;

    private static List<LegionControllerBase> Enemy => Fight.Legions.OpponentLegions;

    [Fact]
    public void Each_kind_marches_in_its_shape_and_fights_in_its_own_way()
    {
        // Two enemy heroes start with almost no health, so that they die early. The test needs this to see fleeing soldiers, who only flee after
        // their hero has died.
        TakeTheField([MengHuo, GuanYu, DianWei, HuangZhong, ZhugeLiang], woundedEnemies: 2);
        // Both sides together must field as many different kinds of soldiers as NUM says, or some
        // behaviour below could never be seen.
        Assert.Equal((int)NUM, Fight.Legions.All.DistinctBy(static legion => legion.SoldiersOfLegion).Count());
        game.Until(static () => Fight.Time > 2);
        PlayedGame.Keep("spectacle-march");
        // Measures how far the farthest man stands from the middle of his legion. Below 10 the men
        // would be standing in a heap, and above the width plus 15 they would be straggling. A
        // legion with a width of 40 may reach from 10 to 55.
        Assert.All(Own, static legion => Assert.InRange(legion.Soldiers.Max(man => Vector3.Distance(man.Position, legion.Position)), 10, legion.Width + 15));

        var beasts = Own[0].Soldiers.ToArray();
        var foes = Enemy.SelectMany(static legion => legion.Soldiers).ToArray();
        var dealt = 0f;
        // Holds the health of each foe at the last check, in the same order as foes. Tramples
        // replaces it at each call, so a loss is measured from one check to the next and not from
        // the start.
        var health = foes.Select(static foe => foe.Hp).ToArray();
        Watch(new()
        {
            ["volleys"] = static () => Fight.Projectiles.Count > 20,
            ["backing-away"] = static () => Fight.Legions.All.Exists(static legion =>
                legion is { SoldiersOfLegion: SOLDIER_ARCHER, IsAlive: true } && legion.Soldiers.Count(IsBackingAway) > 5),
            ["thrown"] = static () => Fight.Fighters.Any(static man => man.Position.Y > 10),
            ["trampled"] = Tramples,
            ["fading"] = static () => Fight.Fighters.Any(static man => man is { Alpha: < 0.6f, IsVisible: true }),
            ["rout"] = static () => Fight.Fighters.Any(static man => man is { Animation.Type: NormalAnimationType.RUN_DEFEATED, IsVisible: true })
                && Battle.Stage.Reports.Shown.Any(static line => line.DeadMark.Active),
        });

        // Returns whether an elephant hit several soldiers near it in the same step.
        bool Tramples()
        {
            // The hurt foes must be counted before health is overwritten below. If the beasts'
            // total damage rises from 500 to 620 and two foes within 30 of a beast have lost
            // health, the result is true. With one such foe it is false.
            var hurt = foes.Where((foe, i) => foe.Hp < health[i] && beasts.Any(beast => Vector3.Distance(beast.Position, foe.Position) < 30)).Count();
            var before = dealt;
            dealt = beasts.Sum(Fight.Statistics.GetTotalDamage);
            health = [.. foes.Select(static foe => foe.Hp)];
            return dealt > before && hurt > 1;
        }

        // Compares the man's last step with the direction to his enemy. If he moved by -1 on an
        // axis and the enemy is 10 ahead on it, the product is -10, so he is backing away. A man
        // who didn't move gets 0 and doesn't count.
        static bool IsBackingAway(SoldierControllerBase man) =>
            man is { IsMoving: true, Target: { } enemy } && Vector3.Dot(man.Position - man.PreviousPosition, enemy.Position - man.Position) < 0;
    }

    [Fact]
    public void Skills_bring_legions_onto_the_field_and_carry_others_across_it()
    {
        TakeTheField([DianWei, ZhaoYun, ZhangLiao, GuanYu, ZhugeLiang]);
        var vanguard = Own[2].Hero.PassiveHeroSkills.Single(static skill => skill.Id == Vanguard);
        // A passive skill needs no order, so its buff and its name are awaited before any orders
        // are given.
        game.Until(() => Own[2].GetBuffCount() > 0 && PlayedGame.Sees(vanguard.Name));
        Order((ZhaoYun, Breakthrough), (ZhangLiao, NightRaid), (GuanYu, Rearguard), (ZhugeLiang, StrawArmy));
        // Links two of the sights: "vanished" stores the place where the legion disappeared, and
        // "teleported" needs that place to see that the legion has come back somewhere else. Watch
        // drops a sight once it is true, so the stored place isn't overwritten later.
        Vector3? vanishedAt = null;
        Watch(new()
        {
            ["rush"] = static () => Own[1].DashEffect != "" && Own[1].Hero.IsMoving,
            ["vanished"] = () => Own[2].IsHidden && !HasSign(Own[2]) && (vanishedAt = Own[2].Position) != null,
            ["teleported"] = () => vanishedAt != null && HasSign(Own[2]) && Own[2].Position != vanishedAt,
            ["mirror"] = static () => Summoned(ofHero: ZhugeLiang) is { } mirror && HasSign(mirror),
            ["summon"] = static () => Summoned(ofHero: LiaoHua) is { } rearguard && HasSign(rearguard),
            ["expired"] = static () => Own.Exists(static legion => legion is { Lifetime: <= 0, Soldiers: [] } && !HasSign(legion)),
        });

        // IsSummoned is needed because the mirror has the same hero id as the legion that cast the
        // skill. The rearguard is ordered from Guan Yu but appears under the id of Liao Hua.
        static LegionControllerBase? Summoned(uint ofHero) => Own.Find(legion => legion.IsSummoned && legion.HeroData.BaseHeroData.ID == ofHero);

        static bool HasSign(LegionControllerBase legion) => Battle.Stage.Legions.LegionInofs.Any(info => info.Legion == legion && info.Node.Active);
    }

    [Fact]
    public void Skills_taunt_and_confuse_the_enemy_and_heal_and_revive_friends()
    {
        TakeTheField([DianWei, MengHuo, XunYu, GuoJia, XiaoQiao]);
        Order((DianWei, Taunt), (XunYu, Revival), (GuoJia, Confusion), (XiaoQiao, Medicine));
        // Remembers how many fighters there are before the watch. The revival sight skips that
        // many, so only a man who was added to the list later can fulfil it.
        var mustered = Fight.Fighters.Count;
        Watch(new()
        {
            ["taunt"] = static () => Enemy.Exists(static legion => legion.CheckBuffStatus(LegionBuffStatus.TAUNT) && legion.TargetLegion == Own[0]),
            ["chaos"] = static () => Enemy.Exists(static legion =>
                legion.CheckBuffStatus(LegionBuffStatus.CHAOS) && legion is { State: LegionState.LEGION_STATE_IDLE, ShownBuffEffect: not "" }),
            ["heal"] = static () => Fight.Statistics.GetTotalHeal(Own[4].Hero) > 0,
            ["revival"] = () => Fight.Fighters.Skip(mustered).Any(static man => man is { IsVisible: true, Legion.Camp: LegionCamp.LEGION_CAMP_1 }),
        });
    }

    /// <summary>Starts a battle against strong enemies.</summary>
    /// <param name="cards">Ids of the player's heroes in this battle.</param>
    private void TakeTheField(uint[] cards, int woundedEnemies = 0)
    {
        // The battle has to be opened first, because its id is needed to find its enemies in the
        // server's data. The page is shown only after both sides have been changed.
        var battle = Open(Champions);
        Arrange(player =>
        {
            // Zip pairs the first hero with the first card and stops at the end of the shorter
            // list, so heroes without a card stay as they are.
            foreach (var (hero, card) in player.Heroes.Zip(cards))
            {
                hero.Id = card;
                hero.Level = 50;
                // The old skills must go before Unlock, and the id and level must be set by then,
                // because Unlock works on this same hero.
                hero.Skills.Clear();
                Recruiting.Unlock(player, hero);
            }

            // With the default of 0, Take yields nothing and the enemies keep their health.
            foreach (var enemy in player.Get<Battles>().Find((ulong)battle)!.Enemies.Take(woundedEnemies))
                enemy.HeroHp = 0.99f;
        });
        MenuHelper.ShowBattleUI(battle, EnterBattleType.Pve, true);
        MarchOut();
        Charge();
    }

    /// <summary>
    /// Tells heroes to cast skills, by dragging from each hero's card to the button of the skill. The heroes cast the skills as soon as possible.
    /// </summary>
    private static void Order(params (uint Hero, int Skill)[] orders)
    {
        var panel = FightPage.SkillPanel;
        foreach (var (hero, skill) in orders)
        {
            var card = panel.Heroes.Single(card => card.Legion.HeroData.BaseHeroData.ID == hero);
            // The skill's place in the hero's list is also the number of its button in the circle.
            // Single throws if the hero doesn't have the skill exactly once.
            var index = card.Skills.HeroSkills.Index().Single(choice => choice.Item.Id == skill).Index;
            // The circle opens around the card's anchor, so the button's place is the anchor plus
            // the button's own offset. An anchor at (100, -300) and an offset of (0, 80) give
            // (100, -220).
            var button = card.BigSkillCircleAnchor.Position.AsVector2() + panel.SkillCircle.Buttons[index].Node.LocalPosition.AsVector2();
            Touch(TouchPhase.Began, At(card));
            Touch(TouchPhase.Moved, button);
            // While the finger is still down, the info box must describe the ordered skill. This
            // shows that the drag has reached the right button before the touch ends and casts it.
            Assert.Equal(card.Skills.HeroSkills[index].Desc, panel.SkillInfoBox.Desc.Text);
            PlayedGame.Keep($"spectacle-order-{skill}");
            Touch(TouchPhase.Ended, button);
        }
    }

    /// <summary>
    /// Plays until every condition in <paramref name="sights"/> has been true once, and takes a picture of each. Fails if the battle is decided
    /// before that.
    /// </summary>
    private void Watch(Dictionary<string, Func<bool>> sights)
    {
        // A sight is photographed 8 checks after it was first seen, so that its effect has had
        // time to grow. One seen at check 100 is taken at 108.
        const int FramesToUnfold = 8;
        var frame = 0;
        var pictures = new Queue<(int Frame, string Name)>();
        game.Until(() =>
        {
            frame++;
            // Each open condition is evaluated once per check, which the conditions with a memory
            // rely on. ToList finishes the query before the loop removes entries from the
            // dictionary.
            foreach (var name in sights.Where(static sight => sight.Value()).Select(static sight => sight.Key).ToList())
            {
                sights.Remove(name);
                pictures.Enqueue((frame + FramesToUnfold, name));
            }

            // The delay is the same for all pictures, so the queue is ordered by frame and looking
            // at its head is enough.
            while (pictures.TryPeek(out var picture) && picture.Frame <= frame)
                PlayedGame.Keep($"spectacle-{pictures.Dequeue().Name}");
            // Also waits for pictures that are still due, not only for the sights.
            return sights.Count + pictures.Count == 0 || Battle.IsDecided;
        });
        Assert.Empty(sights.Keys);
        game.Settle();
    }
}

/*
 * Casts skills in staged fights and checks their cost, timing, targets and effects, and which
 * events set off passive skills. A test gives heroes skill IDs through Footman, starts the fight,
 * calls Cast, and reads casts, buffs, health or positions after Pass or Until. Heroes take their
 * skills from the shared design tables when Start runs. Tests that change a row therefore do so
 * before Start and put the old row back right after it, so that later fights see the normal
 * tables.
 */
namespace Hufu.Battle.Tests;

/// <summary>Tests when skills are cast and what they do. Most tests use skills from the game's own tables.</summary>
public sealed class SkillTests : FightTest
{
    private const int Charge = 1001, Volley = 1003, Medicine = 1008, Rally = 1009, Ambush = 1018, Mirror = 1022, Raid = 1023, Dash = 1025;
    /// <summary>
    /// Must be an ID that no row of the action table has, as StartWithAction adds a row under it
    /// and removes it again.
    /// </summary>
    private const int SpareId = 990_001;

    [Fact]
    public void The_tables_use_every_kind_of_action_buff_and_trigger()
    {
        // NUM stands for the number of kinds in each enum, so a kind that no row uses makes the
        // count too small.
        Assert.Equal((int)SkillActionType.NUM, HeroSkillActionTable.Instance.filter(_ => true).DistinctBy(row => row.Type).Count());
        Assert.Equal((int)SkillBuffType.NUM, HeroSkillSkillBuffTable.Instance.filter(_ => true).DistinctBy(row => row.Type).Count());
        Assert.Equal((int)SkillTriggerType.NUM, HeroSkillTriggerTable.Instance.filter(_ => true).DistinctBy(row => row.Type).Count());
    }

    [Fact]
    public void Every_active_skill_changes_the_fight()
    {
        var untouched = Outcome(skill: 0);
        // The filter keeps the skills whose result equals that of the fight without a skill, so a
        // failure lists the skills that do nothing. This relies on equal setups giving equal
        // fights.
        Assert.Empty(HeroSkillSkillTable.Instance.filter(row => row is { IsBattleSkill: true, AnimName: not "" } && Outcome(row.ID) == untouched));
        Assert.Empty(Errors);

        // Returns the result of a short fight as text. During the fight, the effects of the given skill are applied; 0 stands for no skill. The
        // effects are applied directly, without casting the skill. Casting costs action points, and these are part of the result. A cast would
        // therefore change the result even if the skill had no effect.
        string Outcome(int skill)
        {
            Start([skill == 0 ? Footman() : Footman(skill), Footman()], [Footman(), Footman()]);
            Until(() => Own[0].HasContactEnemy);
            Pass(8);
            // Applied in the fight without a skill too, so it makes no difference by itself. It
            // gives the friend a buff that a curing skill can remove.
            Buff(Own[1], 4, value: 30);
            if (skill != 0)
            {
                foreach (var action in HeroSkillSkillModelTable.Instance.findById(Own[0].Hero.ActiveHeroSkills[0].Data.SkillModel)!.Actions)
                    Fight.Skills.CreateAction(action)!.StartExecute(Own[0].Hero.ActiveHeroSkills[0], Own[0].Hero.Target);
            }

            Pass(1.5f);
            // A skill counts as effective only if it changes health, the number of buffs, a
            // position or action points by this moment.
            return string.Join(' ', Fight.Legions.All.Select(legion => (legion.TotalHealth, legion.GetBuffCount(), legion.Position, legion.Hero.Ap)));
        }
    }

    [Fact]
    public void A_skill_is_paid_when_chosen_and_acts_at_the_event_of_its_clip()
    {
        Start([Footman(Ambush)], [Plain(SOLDIER_CROSSBOWMAN)]);
        // The damage is compared with a fixed multiple of the attack below, so luck is pushed far
        // down to keep it from swaying the result.
        Own[0].HeroData.ExtraLuck = -10_000;
        var skill = Own[0].SkillQueue.HeroSkills[0];
        var before = Enemy[0].TotalHealth;
        Cast(Own[0]);
        Pass(0.7f);
        // At 0.7 after the cast the cost is already paid and the clip is playing, but the enemy is
        // still unhurt. The harm must come during the next Pass(1).
        Assert.Equal((GameBattleConfig.MAX_AP - skill.Cost, false, before), (Own[0].Hero.Ap, skill.CanCast, Enemy[0].TotalHealth));
        Assert.Equal((skill.Data.AnimName, 1), (Own[0].Hero.Animation.Name, Own[0].Hero.ReleaseAnimation.Strength));
        Pass(1);
        Assert.Equal(Own[0].Hero.NormalAttack * 3.74, before - Enemy[0].TotalHealth, 0.5);
        Assert.False(Own[0].Hero.IsSpecialAttack);
    }

    [Fact]
    public void A_skill_acts_even_if_its_hero_has_no_animation_for_it()
    {
        var clips = Armies.Content.Figures.HeroClips;
        // ToList holds on to the clips; the lazy query would find nothing to put back once they
        // are removed.
        var taken = clips.Where(clip => clip.Key.StartsWith("skill")).ToList();
        taken.ForEach(clip => clips.Remove(clip.Key));
        Start([Footman(Rally)], [Footman()]);
        // The clips are missing only while the fight is set up. They go back before the cast
        // because the dictionary belongs to the shared content.
        taken.ForEach(clip => clips.Add(clip.Key, clip.Value));
        Cast(Own[0]);
        Until(() => Own[0].GetBuffCount() == 1, within: 1);
    }

    [Fact]
    public void A_skill_that_is_not_ready_waits_and_is_cast_even_in_silence()
    {
        Start([Footman(Rally)], [Footman()]);
        Buff(Own[0], 7, seconds: -1);
        // Release returns false because the skill isn't ready, but the choice is kept: the cast
        // follows later without another call, and then the selected index is back at -1.
        Assert.False(Own[0].SkillQueue.Release(0));
        Until(() => Casts.Count == 1);
        Assert.Equal(-1, Own[0].SkillQueue.SelectedSkillIdx);
    }

    [Fact]
    public void With_automatic_skills_only_the_first_two_are_cast_in_turn_and_without_them_none()
    {
        var own = Footman(Ambush, Rally, Volley);
        var enemy = Plain(SOLDIER_INFANTRY, 1);
        Start([own, Footman(Rally)], [enemy]);
        Own[0].SkillQueue.AutoSkillEnabled = true;
        Fight.Legions.All.ForEach(legion => Buff(legion, 2, value: 1000, seconds: -1, kind: 99));
        // The condition also refills the action points at each check, so the cost never delays a
        // cast. The comparison with 0 only makes the assignment fit into the condition.
        Until(() => (Own[0].Hero.Ap = Own[1].Hero.Ap = GameBattleConfig.MAX_AP) > 0 && Casts.Count == 4);
        // The queue starts with the second skill, goes back to the first and passes over Volley,
        // the third.
        Assert.Equal([Rally, Ambush, Rally, Ambush], Casts.Select(skill => skill.Id));
        Assert.All(Casts, skill => Assert.Equal(Own[0].Hero, skill.Owner));
    }

    [Fact]
    public void Two_heroes_with_one_skill_each_shoot_from_their_own_place()
    {
        Start([Footman(Volley), Footman(Volley)], [Footman()]);
        foreach (var legion in Own)
        {
            Cast(legion);
            Until(() => Fight.Projectiles.Count > 0);
            Assert.Equal(legion.Hero, Fight.Projectiles[0].Sender);
            // The next hero casts only when no shots are left, so Projectiles[0] comes from the
            // hero under test.
            Until(() => Fight.Projectiles.Count == 0);
        }

        Assert.Equal(2 * (1 + 3), Fight.Log.GetBattleLog().Skills.Count);
    }

    [Fact]
    public void All_actions_of_a_skill_hit_the_same_randomly_chosen_legions()
    {
        Start([Footman(2006)], [Footman(), Footman(), Footman(), Footman(), Footman()]);
        Cast(Own[0]);
        Pass(1);
        // Two legions must carry both buffs. If each action drew its own targets, counts of 1
        // could appear. Sorting makes it irrelevant which two were drawn.
        Assert.Equal([0, 0, 0, 2, 2], Enemy.Select(legion => legion.GetBuffCount()).Order());
    }

    [Fact]
    public void Healing_goes_to_the_weakest_and_revival_to_all_who_have_lost_men()
    {
        Start([Footman(Medicine), Footman(1026), Footman()], [Footman()]);
        var weakest = Own[2];
        while (weakest.Soldiers.Count > 10)
            Kill(weakest.Soldiers[^1]);
        Hurt(weakest.Hero, 1000);
        Kill(Own[0].Soldiers[^1]);
        Cast(Own[0]);
        Cast(Own[1]);
        Pass(1);
        Assert.InRange(weakest.Hero.Hp, weakest.Hero.MaxHp - 999, weakest.Hero.MaxHp);
        // One man of the first legion was dead and comes back (35 to 36), the second had lost
        // none, and the third grows from 10 to 14.
        Assert.Equal([36, 36, 14], Own.Select(legion => legion.Soldiers.Count));
        Assert.All(weakest.Soldiers, man => Assert.InRange(Vector3.Distance(man.Position, weakest.Position), 0, 40));
    }

    [Fact]
    public void A_mirror_stands_in_its_legion_with_a_route_of_its_own_and_only_passive_skills_and_expires()
    {
        Start([Footman(Mirror, 1051)], [Footman()]);
        // With one man gone, the count of 35 below shows that the mirror copies the men present
        // and not the full 36.
        Kill(Own[0].Soldiers[^1]);
        Cast(Own[0]);
        Until(() => Own.Count == 2);
        var mirror = Own[1];
        Assert.All(mirror.Soldiers.Zip(Own[0].Soldiers), static men => Assert.InRange(Vector3.Distance(men.First.Position, men.Second.Position), 0, 1));
        Assert.Equal((35, 0, 1), (mirror.Soldiers.Count, mirror.Hero.ActiveHeroSkills.Count, mirror.Hero.PassiveHeroSkills.Count));
        Assert.Equal(35, Fight.Fighters.Count(man => man.Legion == mirror && man.IsVisible));
        Assert.NotSame(Own[0].WayPoints, mirror.WayPoints);
        Until(() => mirror.HasContactEnemy);
        Until(() => !mirror.IsAlive, within: 11);
        Assert.Empty(mirror.Soldiers);
    }

    [Fact]
    public void A_dash_is_unharmed_until_it_ends_and_a_teleport_ends_it()
    {
        Start([Footman(Dash), Footman(Raid)], [Footman()]);
        Until(() => Vector3.Distance(Own[0].Position, Enemy[0].Position) < 130);
        Cast(Own[0]);
        Until(() => Own[0].DashEffect != "");
        Kill(Own[0].Hero);
        Assert.True(Own[0].Hero.IsAlive);
        Fight.Legions.TeleportAt(Own[0], location: 2, delay: 0, effect: "");
        // No time passes between the teleport and this check, so the dash must end at once.
        Assert.Equal((false, LEGION_STATE_IDLE), (Own[0].IgnoreDamage, Own[0].State));

        Cast(Own[1]);
        Until(() => Own[1].IsHidden);
        Assert.All(Own[1].Soldiers, man => Assert.False(man.IsVisible));
        Until(() => !Own[1].IsHidden, within: 1);
        Assert.InRange(Vector3.Distance(Own[1].Position, Enemy[0].Hero.Position), 0, 40);
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(99, false)]
    public void A_rush_goes_to_a_point_of_the_field_if_there_is_one(int point, bool exists)
    {
        const int Speedup = 3;
        StartWithAction(new()
        {
            ID = SpareId, Type = SkillActionType.QUICK_RUSH, RushLocations = [point], RushSpeedFactor = Speedup, EffectName = "SfxRush",
        });
        Cast(Own[0]);
        Until(() => !Own[0].Hero.IsSpecialAttack);
        Assert.Equal(exists ? "SfxRush" : "", Own[0].DashEffect);
        Until(() => !Own[0].IgnoreDamage, within: 7);
        // Point 4 is used in both cases, since point 99 has no location. For 99 the legion must
        // not be there.
        var goal = Fight.Field.GetSceneLocation(4)!.Value;

        // The distance that the leader covers in one second of the rush. The rush ends when the leader has less than this distance left, so the
        // legion stops a little before the goal.
        var longestLeaderDistance = Speedup * Own[0].OriginMoveSpeed;
        var isLegionThere = Own[0].Soldiers.TrueForAll(man => Vector3.Distance(man.Position, goal) < longestLeaderDistance + Own[0].Width);
        Assert.Equal(exists, isLegionThere);
    }

    [Fact]
    public void A_legion_in_a_teleport_reacts_to_a_hero_s_fall_and_one_that_waits_to_be_summoned_does_not()
    {
        const int Rearguard = 1020, Vengeance = 1060, Summoned = 34;
        var card = HeroHeroTable.Instance.findById(Summoned)!;
        // Gives the summoned hero Vengeance as his only skill. His row is read while Start runs,
        // so he still has the skill when he appears later, after the old row is back.
        HeroHeroTable.Instance.addOrReplace(row => row == card, new HeroHeroData
        {
            ID = Summoned, Star = 3, SoldierType = SOLDIER_INFANTRY, Strength = 80, Leadership = 80,
            Skill1ID = Vengeance, Skill1Level = 1, Skill1Condition = card.Skill1Condition,
        });
        Start([Footman(Rearguard, Vengeance), Footman()], [Footman()]);
        HeroHeroTable.Instance.addOrReplace(row => row.ID == Summoned, card);
        Fight.Legions.TeleportAt(Own[0], location: 2, delay: 0.5f, effect: "");
        Kill(Own[1].Hero);
        Until(() => Casts.Count == 1, within: 1);
        Cast(Own[0]);
        Until(() => Own.Count == 3);
        // Leaves the newcomer time to react late to the fall that happened before it appeared.
        Pass(3);
        Assert.Equal(Vengeance, Own[2].Hero.PassiveHeroSkills[0].Id);
        Assert.Equal(Own[0].Hero, Assert.Single(Casts, skill => skill.Id == Vengeance).Owner);
    }

    [Fact]
    public void On_arrival_the_leader_casts_the_leader_s_skill_and_the_others_cast_theirs()
    {
        Start([Footman(1056, 1059), Footman(1056, 1059)], [Footman()]);
        Pass(0.9f);
        Assert.Empty(Casts);
        Pass(4);
        // Both heroes have both skills, so the difference comes from who leads: legion 0 casts
        // 1056, legion 1 casts 1059.
        Assert.Equal([(0, 1056), (1, 1059)], Casts.Select(skill => (skill.Owner.Legion.Id, skill.Id)));
    }

    [Theory]
    [InlineData("own cast", 1061, 1064)]
    [InlineData("friend's cast", 1061, 1063)]
    [InlineData("enemy's cast", 1061, 1062)]
    [InlineData("own chaos", 1066, 1068, 1073)]
    [InlineData("friend cured", 1067, 1071, 1073)]
    [InlineData("enemy burns", 1065)]
    [InlineData("enemy stripped", 1072, 1073)]
    [InlineData("own stripped", 1069, 1073)]
    [InlineData("friend falls", 1060)]
    [InlineData("kill", 1053)]
    [InlineData("half health twice", 1055)]
    [InlineData("half the men", 1052)]
    [InlineData("kill in silence")]
    public void Each_event_triggers_only_the_passive_skills_that_wait_for_it(string happening, params int[] expected)
    {
        // Only this hero is given passive skills. Range yields 1060 to 1069, so 1070 is left out.
        Start([Footman([Rally, 1052, 1053, 1055, .. Enumerable.Range(1060, 10), 1071, 1072, 1073]), Footman(Rally)], [Footman(Rally), Footman()]);
        var me = Own[0];
        var friend = Own[1];
        var foe = Enemy[0];
        Fight.Legions.All.ForEach(legion => Buff(legion, 3, value: -100, seconds: -1));
        // The last arm takes "kill in silence" and also any misspelt name. ToList in "half the
        // men" is needed because each kill changes the list being walked.
        Action happen = happening switch
        {
            "own cast" => () => Cast(me),
            "friend's cast" => () => Cast(friend),
            "enemy's cast" => () => Cast(foe),
            "own chaos" => () => Buff(me, 6),
            "friend cured" => () => AddAndRemove(friend, 5),
            "enemy burns" => () => Buff(foe, 4),
            "enemy stripped" => () => AddAndRemove(foe, 1),
            "own stripped" => () => AddAndRemove(me, 1),
            "friend falls" => () => Kill(friend.Hero),
            "kill" => () => Kill(foe.Hero, me.Soldiers[3]),
            "half health twice" => HalveTwice,
            "half the men" => () => me.Soldiers.Skip(10).ToList().ForEach(man => Kill(man)),
            _ => KillInSilence,
        };
        happen();
        Pass(7);
        // Repeated casts aren't merged. In "half health twice", 1055 must therefore be cast only
        // once although health falls to about 40% twice.
        Assert.Equal(expected, Casts.Where(skill => skill.IsPassive).Select(skill => skill.Id).Order());

        static void AddAndRemove(LegionControllerBase legion, int buff)
        {
            Buff(legion, buff);
            legion.RemoveBuffByEffectClass(buff);
        }

        void HalveTwice()
        {
            Hurt(me.Hero, me.Hero.MaxHp * 0.6f);
            Pass(3);
            me.Hero.HealMe(me.Hero.MaxHp, healer: null);
            Hurt(me.Hero, me.Hero.MaxHp * 0.6f);
        }

        void KillInSilence()
        {
            Buff(me, 7);
            Kill(foe.Hero, me.Hero);
        }
    }

    [Fact]
    public void A_skill_s_formula_can_t_read_the_fight_and_its_error_is_reported()
    {
        // An "or" chain stops at the first value that exists. Reaching x.Fight, whose error is
        // expected below, therefore shows that os, io, load and require have no value.
        var harm = FormulaCell.Parse("os or io or load or require or x.Fight");
        StartWithAction(new() { ID = SpareId, Type = SkillActionType.DAMAGE, TargetFilters = [6], ConditionCell = 1, ValueCell = harm });

        var reported = new List<Exception>();
        Fight.OnException += reported.Add;
        Cast(Own[0]);
        Pass(2);
        Assert.Contains("no member 'Fight'", Assert.Single(reported).Message);
        Assert.False(Own[0].Hero.IsSpecialAttack);

        // In the first fight, the skill failed because StartWithAction had given it a faulty formula. A new fight uses the normal skill again, so it
        // must work.
        Start([Footman(Charge)], [Footman()]);
        Cast(Own[0]);
        Until(() => Enemy[0].CheckBuffStatus(LegionBuffStatus.TIMIDITY), within: 2);
    }

    /// <summary>
    /// Starts a fight in which the player's hero has a skill with only the given action. The skill is changed in the design tables for this, and the
    /// tables are restored before the method returns.
    /// </summary>
    private void StartWithAction(HeroSkillActionData action)
    {
        HeroSkillActionTable.Instance.add(action);
        var model = HeroSkillSkillModelTable.Instance.findById(Charge)!;
        HeroSkillSkillModelTable.Instance.addOrReplace(row => row == model, new HeroSkillSkillModelData { ID = Charge, Actions = [action.ID] });
        // The fight must start between the two changes, because this is when the hero takes over
        // the skill's actions.
        Start([Footman(Charge)], [Footman()]);
        // The first replacement finds the row by identity, this one by ID, because the row now in
        // the table is a new object.
        HeroSkillSkillModelTable.Instance.addOrReplace(row => row.ID == Charge, model);
        HeroSkillActionTable.Instance.delete(row => row == action);
    }
}

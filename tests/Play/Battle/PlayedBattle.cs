using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer;
using Hufu.LocalServer.Battle;
using Hufu.Pages.Battle;
using Hufu.Pages.Quests;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Battle;

/// <summary>Base class of tests that play battles. The tests use the sample account "ruler", which belongs to an advanced player.</summary>
public abstract class PlayedBattle : IDisposable
{
    protected const string InfoPage = PAGE_BATTLE_INFO;
    protected const string TeamPage = PAGE_PVP_FORMATION_SETTING;
    protected const string VictoryPage = PAGE_BATTLE_WIN_UI;
    protected const string DefeatPage = PAGE_BATTLE_LOSE_UI;

    /// <summary>Ids of two enemy teams. <c>Rabble</c> has two enemies that the player easily beats, <c>Champions</c> has five strong ones.</summary>
    protected const int Rabble = 2;

    protected const int Champions = 26;

    protected readonly PlayedRuler game = new();

    protected static PlayerData Player => PlayerData.Instance;

    protected static GamePlay Battle => GamePlay.Instance!;

    protected static Fight Fight => Battle.Fight;

    /// <summary>The player's accepted quest against bandits.</summary>
    protected static LocalQuestData Bandits => Player.Quest.Single(static quest => quest.QuestType == NetMsg.QuestType.BattleCateran);

    protected static BattleUIGame FightPage => Page<BattleUIGame>(BattleUIType.BATTLE_UI_GAME);

    protected static BattleUIRoute RoutePage => Page<BattleUIRoute>(BattleUIType.BATTLE_UI_ROUTE);

    protected static BattleUIFormation FormationPage => Page<BattleUIFormation>(BattleUIType.BATTLE_UI_FORMATION);

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static T Page<T>(BattleUIType type)
        where T : BattleUIBase => BattleUIManager.Instance!.GetPage<T>(type);

    protected static Vector2 At(Component piece) => piece.Node.Position.AsVector2();

    /// <summary>Returns the screen position of a place in the player's formation.</summary>
    protected static Vector2 OnScreen(int place) => Battle.Stage.Director.MainCamera.ToInterface(Fight.Field.OwnPlaces[place]).AsVector2();

    protected static void Tap(Component piece) => PlayedGame.Tap(piece.Node);

    protected static void Touch(TouchPhase phase, Vector2 point)
    {
        InputQueue.Post(new TouchEvent(0, phase, point));
        PlayedGame.Step(2);
    }

    protected long Open(int enemyTeam) =>
        (long)game.World.Look(SampleNames.Ruler, player => player.Get<Battles>().Open(BattleSource.Biography, 0, enemyTeam).Id);

    /// <summary>Opens the page of a battle against an enemy team, and returns the battle's id.</summary>
    protected long Meet(int enemyTeam, EnterBattleType kind = EnterBattleType.Pve, bool isContinuous = false)
    {
        var id = Open(enemyTeam);
        MenuHelper.ShowBattleUI(id, kind, isContinuous);
        return id;
    }

    /// <summary>Rides to the bandits of the player's quest by tapping the quest's entry on the main screen.</summary>
    /// <param name="enemyTeam">Id of an enemy team that replaces the bandits in the battle, or 0 to keep the bandits.</param>
    protected void RideToBandits(int enemyTeam = 0)
    {
        if (enemyTeam > 0)
        {
            Arrange(ruler =>
            {
                var enemies = ruler.Get<Battles>().Find(Bandits.QuestData!.Battle.BattleId)!.Enemies;
                enemies.Clear();
                enemies.AddRange(EnemyTeams.Muster(ruler.Realm, enemyTeam));
            });
        }

        SetOutForBandits();
        SkipTalk();
    }

    protected void SetOutForBandits()
    {
        game.CloseAll();
        game.Until(static () => !WorldManager.Player!.IsMoving);
        game.CloseAll();
        var drawer = game.Await<QuestShortcutUI>(PAGE_QUEST_SHORTCUT);
        if (!drawer.IsShortcutShow)
            Tap(drawer.ColliderObject);
        PlayedGame.Step(45);
        PlayedGame.Tap(drawer.List.Quests.OfType<QuestShortcutItemQuest>().Single(static entry => entry.QuestId == Bandits.UID).QuestButton);
    }

    protected PvpFormationSettingUI Engage()
    {
        Tap(game.Await<BattleInfoUI>(InfoPage).StartButton);
        return game.Await<PvpFormationSettingUI>(TeamPage);
    }

    /// <summary>Starts the battle from the enemy's page, skips the opening camera flight with a tap, and waits for the formation page.</summary>
    protected void MarchOut()
    {
        Tap(Engage().StartButton);
        AwaitFormation();
    }

    protected void AwaitFormation()
    {
        game.Until(static () => GamePlay.Instance?.Logic != null && !LevelLoader.IsLoadingLevel && Battle.Stage.Director.IsPlaying);
        PlayedGame.Tap(0, 0);
        game.Until(static () => FormationPage.IsShowed);
        game.Settle();
    }

    protected void Charge()
    {
        Tap(FormationPage.FastStartButton);
        game.Until(static () => Fight.IsGameStart && !Battle.Stage.Director.IsPlaying);
    }

    protected void Retreat(Button button)
    {
        Tap(button);
        game.Tap("YesButton");
    }

    protected void Read(string key) => game.See(Util._T(key));

    protected void Confirm(string key)
    {
        Read(key);
        game.Await(PAGE_MESSAGEBOX);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_MESSAGEBOX);
    }

    protected void GoHome(string resultPage)
    {
        game.Await(resultPage);
        if (resultPage == VictoryPage)
            PlayedGame.Tap(0, -460);
        else
            game.Tap("ButtonClose");
        game.UntilMainScreen();
    }

    /// <summary>Taps until the talk is over.</summary>
    protected void SkipTalk()
    {
        game.Await(PAGE_DIALOG);
        game.Until(() =>
        {
            PlayedGame.Tap(0, 0);
            return !MenuManager.Instance.isPageShowed(PAGE_DIALOG);
        });
    }

    private protected void Arrange(Action<Hufu.LocalServer.Account.Player> change)
    {
        game.World.Arrange(SampleNames.Ruler, change);
        game.Settle();
    }
}

using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Game.World;
using NetMsg;
using Shareproto;
using static Hufu.Game.World.WorldMonster;
using ResourceType = Hufu.Tables.ResourceType;

namespace Hufu.Pages.World;

/// <summary>
/// Finds a challenger, a band of robbers or a resource point on the map. The caller can pass the index of the type that is selected at the start.
/// </summary>
public sealed class WorldSearchUI : PopupPage
{
    private const int Challenger = 0;
    private const int FirstMonster = 1;
    private const int FirstResource = 5;

    public Node ColliderObject;
    public Button CloseButton;
    public UIButtonName[] Kinds;
    public Node LevelRoot;
    public Label LevelLabel;
    public Button Lower;
    public Button Higher;
    public Label Hint;
    public Button SearchButton;
    public Button ResourceListButton;
    public Button MonsterListButton;

    private int kind = FirstMonster;
    private int level = int.MaxValue;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        UIButtonName.LetChoose(Kinds, Choose);
        Lower.Click.Set(() => SetLevel(level - 1));
        Higher.Click.Set(() => SetLevel(level + 1));
        SearchButton.Click.Set(Search);
        MonsterListButton.Click.Set(() => ResourceMonster.Open(Leave));
        ResourceListButton.Click.Set(() =>
        {
            Leave();
            MenuManager.Instance.showPage(Const.Menu.PAGE_RESOURCE_LIST_UI, ResourceType.RESOURCE_ALL);
        });
    }

    protected override void _prepare_()
    {
        UIUpdateTips.Instance.uiTipsFindMonster.AlreadyClickFinMonsterBtn = true;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_SHOW_FIND_MONSTER_TIPS);
        for (var type = 0; type < FirstResource - FirstMonster; type++)
            Kinds[FirstMonster + type].NameLabel!.Text = Util.GetResourceEnemyType(type);
        Choose(InitialData is int or Enum ? Math.Clamp(Convert.ToInt32(InitialData), 0, Kinds.Length - 1) : kind);
        BattleLevel.Ask(this, () => SetLevel(BattleLevel.Now));
    }

    private void Choose(int place)
    {
        kind = place;
        UIButtonName.MarkChosen(Kinds, place);
        LevelRoot.Active = place is >= FirstMonster and < FirstResource;
        Hint.Text = Util._T(place switch
        {
            Challenger => "LOC_WORLD_SEARCH_CHALLENGER",
            < FirstResource => "LOC_WORLD_SEARCH_MONSTER",
            _ => "LOC_WORLD_SEARCH_RESOURCE",
        });
    }

    private void SetLevel(int wanted)
    {
        level = Math.Clamp(wanted, 1, Math.Max(1, BattleLevel.Now));
        LevelLabel.Text = Wording.Level(level);
    }

    /// <summary>
    /// Returns the nearest resource point that isn't empty. Prefers points held by the player's own country, because the player doesn't have to beat
    /// an enemy there.
    /// </summary>
    private static ListedResource? Nearest(ResourceType wanted) =>
        ListedResource.All(wanted).Where(static point => point.Amount > 0).MinBy(static point => (point.Owner != Player.ForceId, point.Distance));

    private void Search()
    {
        if (kind == Challenger)
        {
            if (Util.GoToHeroChallenge())
                Leave();
        }
        else if (kind < FirstResource)
        {
            SearchMonster(new CSCreateResourcesSoldier { EnemyType = (uint)(kind - FirstMonster), EnemyLevel = (uint)level });
        }
        else if (Nearest((ResourceType)(kind - FirstResource + 1)) is { } nearest)
        {
            Leave();
            nearest.Visit();
        }
        else
        {
            Tip.Say("LOC_WORLD_SEARCH_NOTHING");
        }
    }

    /// <summary>
    /// Asks the server for a band of robbers of the wanted type and moves the camera to it. If there is none, the server creates one.
    /// </summary>
    private void SearchMonster(CSCreateResourcesSoldier wanted) => this.Ask(MessageId.CSCreateResourcesSoldier, wanted, (GetResourcesSoldiers found) =>
    {
        if (found.Soldier is not [var band, ..] || WorldMonsterManager.Instance?.GetWorldMonster(MonsterType.RESOURCE_MONSTER, band.Enemyid) is not { } figure)
            return;
        Leave();
        Util.MoveToTargetPosition(figure.Node.Position, figure.OnClick);
    });
}

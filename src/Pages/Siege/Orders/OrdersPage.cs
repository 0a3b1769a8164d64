namespace Hufu.Pages.Siege;

/// <summary>Base of the pages with orders for the selected force. The camera follows the force on its march.</summary>
public abstract class OrdersPage : PopupPage
{
    protected const string Regrouping = "LOC_UI_WORLDWARSCENEMYFORCEOPERATIONUI_NOT_COLLECTED";
    private const string NoSoldiers = "LOC_UI_WORLDWARSCENEMYFORCEOPERATIONUI_ADD__POWER";

    private const float SecondsToOpen = 0.2f;
    private const float FirstSize = 0.5f;

    private static readonly Color idle = Color.Parse("C1C1C1");
    private static readonly Color ready = Color.Parse("F8F0DC");

    public FieldGround ColliderObject;
    public Node InfoRoot;

    private readonly HashSet<int> fighting = [];

    /// <summary>Shows a button as available or in gray. A gray button still reacts to taps and explains why the order isn't possible.</summary>
    protected static void SetButtonState(Button button, bool isNormal)
    {
        foreach (var piece in button.Node.Children)
            piece.Get<Sprite>()?.Gray = !isNormal;
        button.Label?.Color = isNormal ? ready : idle;
    }

    /// <summary>Returns the text key of the reason why a force can't march, or null if it can.</summary>
    protected static string? WhyNotMarch(WorldWarSceneMyForce force)
    {
        if (force.IsBeaten)
            return Regrouping;
        return force.CanMarch ? null : NoSoldiers;
    }

    /// <summary>Lets the player select a destination for the selected force.</summary>
    protected static void PickTarget()
    {
        if (SelectedForce is not { } force)
            return;
        if (WhyNotMarch(force) is { } obstacle)
            Box(obstacle);
        else
            Field.PrepareAgentMoveSelectBlock();
    }

    /// <summary>Lets the player choose which neighboring block to attack, if there is an enemy next to the force.</summary>
    protected void PickEnemy(WorldWarSceneMyForce? force)
    {
        if (force is { HasEnemyBeside: true })
            OpenBlockInfo(block: 0, force.UID);
        else
            Tip.Say("LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_PLAYER");
    }

    protected void OpenBlockInfo(int block, int attacker)
    {
        Close();
        Menus.showPage(Const.Menu.PAGE_WORLD_WAR_BLOCK_INFO, new MenuHelper.WorldWarAttackBlockDataWrapper(block, attacker, 0));
    }

    protected bool IsInBattle(WorldWarSceneMyForce force) => fighting.Contains(force.UID);

    protected void Close()
    {
        Field.InitAgentMoveParam();
        Menus.hidePage(PageName);
    }

    protected void PopUp(Action? ended = null)
    {
        SetInfoPosition();
        MenuHelper.AddTweenAlpha(InfoRoot, SecondsToOpen, 0, 1);
        MenuHelper.AddTweenScale(InfoRoot, SecondsToOpen, new Vector3(FirstSize), Vector3.One, callback: ended);
    }

    protected abstract void SetInfoPosition();

    /// <summary>Updates the page with the current state of the forces.</summary>
    protected abstract void UpdateUI();

    protected override void Leave() => Close();

    protected override void _init_() => ColliderObject.Tapped = Leave;

    protected override void Follow(Following on) => on.Hear(WorldData.Instance.OnWorldWarSceneChanged, UpdateUI);

    protected override void FollowAlways(Following on) =>
        on.Hear<Const.WorldWarSceneAgentData>(Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_BATTLE_STATE_CHANGE, fight =>
        {
            _ = fight.IsInBattle ? fighting.Add(fight.Uid) : fighting.Remove(fight.Uid);
            if (IsShowed)
                UpdateUI();
        });

    protected override void OnLateUpdate()
    {
        if (!IsShowed || !HasField)
            return;
        Field.FollowMySelected();
        SetInfoPosition();
    }
}

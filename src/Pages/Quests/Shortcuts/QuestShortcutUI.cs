using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.Ui;

namespace Hufu.Pages.Quests;

/// <summary>
/// A drawer at the edge of the world view with shortcuts to everything that the player is working on. Its handle slides it in and out.
/// </summary>
public sealed class QuestShortcutUI : MenuPanel
{
    private const float SlideSeconds = 0.5f;

    private static readonly Vector3 ShowPosition = new(0, 100, 0);
    private static readonly Vector3 HidePosition = new(600, 100, 0);

    public Node PanelObject;
    public Button ColliderObject;
    public Node ArrowTransform;
    public Node HandleTip;
    public QuestShortcutList List;

    private bool isAnimating;

    public bool IsShortcutShow { get; private set; }

    public override bool NeedsRoom => IsShortcutShow;

    /// <summary>Called when the drawer has finished sliding, in either direction.</summary>
    public Action? OnShow { get; set; }

    public void ShowQuestShortcut()
    {
        if (IsShortcutShow)
            return;
        Slide(isIn: true);
        List.UpdateScrollView();
    }

    public void HideQuestShortcut()
    {
        if (IsShortcutShow)
            Slide(isIn: false);
    }

    protected override void _init_() => ColliderObject.Click.Set(OnClickColliderObject);

    protected override void _prepare_()
    {
        Tween.StopAll(PanelObject);
        IsShortcutShow = false;
        isAnimating = false;
        PanelObject.LocalPosition = HidePosition;
        PanelObject.Active = false;
        this.ShowGuide(Const.TutorialGuide.DATA_QUEST_SHORTCUT_CARD, ColliderObject);
        OfferToGuide();
    }

    protected override void Follow(Following on)
    {
        ShowTip();
        on.Hear([Player.OnQuestChanged, Player.OnQuestListAction], ShowTip);
        on.Hear(Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS, args =>
        {
            if (args is Const.ChangeMainUIButtonStateEvent { GridName: MenuHelper.QuestDrawer })
                ShowQuestShortcut();
        });
    }

    /// <summary>
    /// Turns the arrow at the drawer's button. While the drawer is open, the arrow points at the shortcut in the middle of the list. Otherwise it
    /// points to the left.
    /// </summary>
    protected override void OnUpdate()
    {
        var way = IsShortcutShow && !isAnimating && List.FocusQuest is { } focus ? focus.Node.Position - ArrowTransform.Position : -Vector3.UnitX;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-way.Y, -way.X));
        if (ArrowTransform.LocalRotation != turn)
            ArrowTransform.LocalRotation = turn;
    }

    /// <summary>
    /// Tells the tutorial where to point: at the first quest in the drawer, or at the drawer's handle if no quest is visible. While the drawer moves,
    /// the tutorial can't point at either of them.
    /// </summary>
    private void OfferToGuide()
    {
        var quest = IsShortcutShow ? List.GetFirstQuestItemOfType(QuestShortcutItemType.QUEST_SHORTCUT_ITEM_QUEST) : null;
        Guiding.Show(Const.Menu.PAGE_MAIN, Const.TutorialGuide.DATA_MAIN_COUNTRY_TASK_BUTTON, isAnimating ? null : quest?.Node ?? ColliderObject.Node);
    }

    private void ShowTip() => HandleTip.Active = Player.GetQuestCanSubmit().Count > 0;

    private void OnClickColliderObject()
    {
        MenuHelper.FoldLowerMenu();
        if (IsShortcutShow)
            HideQuestShortcut();
        else
            ShowQuestShortcut();
    }

    private void Slide(bool isIn)
    {
        IsShortcutShow = isIn;
        isAnimating = true;
        PanelObject.Active = true;
        OfferToGuide();
        Tween.StopAll(PanelObject);
        Tween.Move(PanelObject, isIn ? ShowPosition : HidePosition, SlideSeconds, local: true).Ease(Easing.InOutBack).InRealTime().Then(OnComplete);
    }

    private void OnComplete()
    {
        isAnimating = false;
        PanelObject.Active = IsShortcutShow;
        OfferToGuide();
        OnShow?.Invoke();
    }
}

using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Tutorial;

/// <summary>
/// One step of a tutorial page. It can move a widget of another page to the top, highlight it and put it back, and it can report the player's
/// progress to the server.
/// </summary>
public abstract class TutorialActionBase : Component
{
    private readonly List<Lifted> lifted = [];
    private Node? lit;
    private int reportedAt;
    private NetRestoreHandler? restoreHandler;

    /// <summary>Whether the step is finished.</summary>
    public bool Done { get; protected set; }

    /// <summary>Whether the tutorial page must close now. The remaining steps of the page are then skipped.</summary>
    public bool Break => IsBroken && !IsBanBreak;

    /// <summary>Whether the step can't be aborted.</summary>
    public bool IsBanBreak { get; set; }

    /// <summary>
    /// Whether the current lesson has to restart, because the player can't continue with this step. For example, they may have gone to another page.
    /// </summary>
    public bool IsStrayed { get; protected set; }

    protected bool IsBroken { get; set; }

    protected TutorialControllerBase Controller { get; private set; } = null!;

    /// <summary>
    /// True if the server hasn't recorded the last progress report yet. After a lost connection, the report must then be sent again.
    /// </summary>
    protected bool IsReportOpen => Player.TutorialId == reportedAt;

    /// <summary>The server's reply to the last progress report.</summary>
    protected ErrorCode ReportError { get; private set; }

    public virtual void Init(TutorialControllerBase controller) => Controller = controller;

    public virtual void Show()
    {
    }

    public virtual void Hide()
    {
    }

    /// <summary>
    /// Called after a reconnect if the server's reply to the last progress report is missing. If <see cref="IsReportOpen"/> is true, the server
    /// hasn't recorded the report, and overrides must send it again. If it is false, only the reply was lost.
    /// </summary>
    public virtual void OnRestoreRequest(NetRestoreHandler handler)
    {
        handler.MarkAsDone();
        EndReport();
    }

    /// <summary>
    /// Moves a widget of another page onto the tutorial page, above the dark overlay. The player can tap the widget there as before.
    /// </summary>
    public void HighlightObject(
        Node? obj, bool finger, bool black, bool quad, bool circle, TutorialHintEffect? varCircle = null, TutorialHintEffect? varQuad = null)
    {
        RecoverObject();
        if (obj.Alive() is not { } node)
        {
            Log.Warning($"{GetType().Name} has nothing to point at.");
            return;
        }

        // The overlay darkens everything that the player can't tap now, but leaves it readable.
        Controller.BlackPage.Node.Active = black;
        if (black)
            Controller.BlackPage.LeaveClear(ScreenGround.CardAmongOthers(node));
        lifted.Add(new Lifted(node, Controller.Node));
        if (TutorialHintEffect.WidgetOf(node) is not { } widget)
            return;
        if (finger)
            Controller.PointAt(widget);
        if (quad)
            (varQuad ?? Controller.QuadHint).Target = widget;
        if (circle)
            (varCircle ?? Controller.CircleHint).Target = widget;
    }

    /// <summary>
    /// Undoes <see cref="HighlightObject"/>. Moves the highlighted widgets back to their own pages, and hides the dark overlay, the finger, the frame
    /// and the ring of the tutorial page.
    /// </summary>
    public void RecoverObject()
    {
        if (lifted.Count == 0)
            return;
        Controller.FingerObject.Active = Controller.BlackPage.Node.Active = false;
        Controller.QuadHint.Target = Controller.CircleHint.Target = null;
        foreach (var widget in lifted)
            widget.PutBack();
        lifted.Clear();
    }

    /// <summary>
    /// Marks a widget with a frame, a ring or both. The widget stays on its own page. <see cref="HighlightObject"/> moves it to the tutorial page
    /// instead.
    /// </summary>
    /// <param name="quad">Whether to show the frame.</param>
    /// <param name="circle">Whether to show the ring.</param>
    public void HighLightObjectGoal(Node varObj, bool quad, bool circle, TutorialHintEffect varQuad, TutorialHintEffect varCircle)
    {
        lit = varObj;
        if (quad)
            varQuad.Target = varObj.Get<Widget>();
        if (circle)
            varCircle.Target = varObj.Get<Widget>();
    }

    public void RecoverObjectGoal(TutorialHintEffect? varQuad, TutorialHintEffect? varCircle)
    {
        if (lit == null)
            return;
        lit = null;
        varQuad?.Target = null;
        varCircle?.Target = null;
    }

    /// <summary>Makes other widgets of the page tappable in addition to the highlighted one.</summary>
    protected void LiftToo(IEnumerable<Node> others) => lifted.AddRange(others.Select(other => new Lifted(other, Controller.Node)));

    /// <summary>
    /// Returns the page that a widget belongs to. If the tutorial has moved the widget to the tutorial page, returns its original page.
    /// </summary>
    protected MenuPanel? HomeOf(Node thing) => (lifted.Find(widget => widget.Node == thing)?.Home ?? thing).GetInParents<MenuPanel>();

    /// <summary>Tells the server that the player has finished the current part of the tutorial.</summary>
    /// <param name="extraData">The player's choice, for example the id of a city; 0 if there was no choice.</param>
    protected void SetNewGuide(int extraData)
    {
        EndReport();
        reportedAt = Player.TutorialId;
        restoreHandler = new NetRestoreHandler("Guide");
        restoreHandler.RestoreRequested += OnRestoreRequest;
        NetManager.Instance.addRestoreHandler(restoreHandler);
        MenuHelper.ShowWaiting();
        var report = new SetNewGuide { Step = (uint)TutorialSystem.Instance.CurrentId, AddData = (uint)extraData };
        NetHelper.send(NetRpc.Create(MessageId.SetNewGuide, report, (NetMessage reply) =>
        {
            MenuHelper.HideWaiting();
            ReportError = Util.CheckError(reply);
            EndReport();
            if (!IsDestroyed)
                OnSetNewGuideSuc();
        }));
    }

    /// <summary>Called when the server has replied to the progress report.</summary>
    protected virtual void OnSetNewGuideSuc()
    {
    }

    private void EndReport()
    {
        if (restoreHandler != null)
            NetManager.Instance.removeRestoreHandler(restoreHandler);
        restoreHandler = null;
    }

    /// <summary>Remembers the original place of a node that was moved to another page for a while.</summary>
    private sealed class Lifted
    {
        private readonly int place;
        private readonly Vector3 position;
        private readonly Vector3 lifted;

        public Lifted(Node node, Node page)
        {
            Node = node;
            Home = node.Parent;
            place = node.SiblingIndex;
            position = node.LocalPosition;
            node.SetParent(page, keepWorld: true);
            lifted = node.LocalPosition;
        }

        public Node Node { get; }

        public Node? Home { get; }

        public void PutBack()
        {
            if (Node.IsDestroyed || Home.Alive() is not { } home)
                return;
            var isMoved = Node.LocalPosition != lifted;
            Node.SetParent(home, keepWorld: isMoved);
            Node.SiblingIndex = place;
            if (!isMoved)
                Node.LocalPosition = position;
        }
    }
}

using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Tutorial;

/// <summary>
/// One step of a tutorial page. It can lift a widget of another page above everything, light it and put it back, and report to the
/// server how far the player has come.
/// </summary>
public abstract class TutorialActionBase : Component
{
    private readonly List<Lifted> lifted = [];
    private Node? lit;
    private int reportedAt;
    private NetRestoreHandler? restoreHandler;

    /// <summary>The step has finished.</summary>
    public bool Done { get; protected set; }

    /// <summary>The page shall end with this step, without being complete.</summary>
    public bool Break => IsBroken && !IsBanBreak;

    /// <summary>Nothing can break this step off.</summary>
    public bool IsBanBreak { get; set; }

    /// <summary>The player has come off the way that the step leads: its row shall begin again.</summary>
    public bool IsStrayed { get; protected set; }

    protected bool IsBroken { get; set; }

    protected TutorialControllerBase Controller { get; private set; } = null!;

    /// <summary>The server has not recorded the reported step yet.</summary>
    protected bool IsReportOpen => Player.TutorialId == reportedAt;

    /// <summary>What the server answered to the last report.</summary>
    protected ErrorCode ReportError { get; private set; }

    public virtual void Init(TutorialControllerBase controller) => Controller = controller;

    public virtual void Show()
    {
    }

    public virtual void Hide()
    {
    }

    /// <summary>The connection came back while a report was on its way.</summary>
    public virtual void OnRestoreRequest(NetRestoreHandler handler)
    {
        handler.MarkAsDone();
        EndReport();
    }

    /// <summary>Draws a widget of another page on this one, above the black page; it can be tapped there as before.</summary>
    public void HighlightObject(
        Node? obj, bool finger, bool black, bool quad, bool circle, TutorialHintEffect? varCircle = null, TutorialHintEffect? varQuad = null)
    {
        RecoverObject();
        if (obj.Alive() is not { } node)
        {
            Log.Warning($"{GetType().Name} has nothing to point at.");
            return;
        }

        // What can't be tapped now doesn't shine, and can still be read.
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

    /// <summary>Puts all lifted widgets back to where they were, and the light out.</summary>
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

    /// <summary>Lights a widget where it is.</summary>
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

    /// <summary>Other widgets of the page can be tapped beside the one that is lit.</summary>
    protected void LiftToo(IEnumerable<Node> others) => lifted.AddRange(others.Select(other => new Lifted(other, Controller.Node)));

    /// <summary>The page to which a widget belongs, also while it is lifted.</summary>
    protected MenuPanel? HomeOf(Node thing) => (lifted.Find(widget => widget.Node == thing)?.Home ?? thing).GetInParents<MenuPanel>();

    /// <summary>Reports the running row as done, with what the player chose in it.</summary>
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

    /// <summary>The server has answered the report.</summary>
    protected virtual void OnSetNewGuideSuc()
    {
    }

    private void EndReport()
    {
        if (restoreHandler != null)
            NetManager.Instance.removeRestoreHandler(restoreHandler);
        restoreHandler = null;
    }

    /// <summary>A node that is drawn by another page for a while, and the place where it belongs; its own page may give it a new one meanwhile.</summary>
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

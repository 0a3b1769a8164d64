using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>A box that the day's points open. An award of one thing shows that thing in its place.</summary>
public sealed class HuoYueDailyAward : Component
{
    public Sprite Chest;
    public PropItemBox Thing;
    public Node Taken;
    public Node Shine;
    public Label Need;

    public void Init(HuoYueDailyAwardData box, int points)
    {
        var isTaken = points >= box.HuoYue && Value(box.Key) != 0;
        var things = Util.GetCommonAwardData(box.AwardId) ?? [];
        Need.Text = $"{box.HuoYue}";
        Chest.SpriteName = BoxLook.Of(points >= box.HuoYue, isTaken);
        Shine.Active = points >= box.HuoYue && !isTaken;
        Taken.Active = isTaken;
        Thing.Node.Active = things.Count == 1;
        Chest.Node.Active = things.Count != 1;
        if (things is not [var thing])
            return;
        Thing.InitAward(thing.Type, thing.Number, thing.Id, level: 1);
        Thing.Icon!.Gray = Thing.Frame!.Gray = Thing.Background!.Gray = isTaken;

        // A tap tells about the thing, unless it can be taken.
        if (Shine.Active)
            Events.Of(Thing).Click.Set(() => Events.Of(this).Click.Raise(Node));
    }
}

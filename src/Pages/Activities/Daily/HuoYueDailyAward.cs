using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>
/// A chest that opens once the player has earned enough points in a day. If it holds a single item, the item is shown instead of the chest.
/// </summary>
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

        // A click on the item claims the award if that is possible. Otherwise it shows the item's details.
        if (Shine.Active)
            Events.Of(Thing).Click.Set(() => Events.Of(this).Click.Raise(Node));
    }
}

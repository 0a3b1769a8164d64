using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>Form with which developers withdraw a country's application for a war.</summary>
public sealed class WorldWarApplicationRemove : ApplicationForm
{
    public InputField Force;

    protected override void Submit()
    {
        if (Numbers(Force) is [var force])
            this.Ask(done => NetHelper.reqRemoveWorldWarApplication(force, done), (RemoveWorldWarApplicationAck reply) => Conclude(reply.Result));
    }
}

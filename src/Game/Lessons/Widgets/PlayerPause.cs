using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// The time that the player has to press a button himself before the guide does it for him. Over a way that he knows he is taken after a glance, and a new
/// button invites him for a moment. A new page stands as long as a slow reader needs, also while the guide speaks, and so does any page from the moment
/// at which the player looks around with mouse, fingers or keys.
/// </summary>
/// <param name="page">Where he is.</param>
/// <param name="familiarity">How well he knows the place.</param>
/// <param name="isHisOwn">He goes such ways himself, and at his own pace.</param>
internal sealed class PlayerPause(MenuPanel? page, Familiarity familiarity, bool isHisOwn)
{
    private const double SightOfButton = 0.6;

    /// <summary>So long it invites him who goes his ways himself.</summary>
    private const double Invitation = 1;

    /// <summary>For what stands on no page.</summary>
    private const double SightOfThing = 1.5;

    /// <summary>On a way that he knows he still sees each place that he comes through.</summary>
    private const double Glance = 0.4;

    private double lookedAt = familiarity == Familiarity.NewPage && page != null ? page.StandsSince : Time.RealNow;

    /// <summary>From then on; null while it follows from what is written.</summary>
    private double? sight = familiarity != Familiarity.NewButton ? null : isHisOwn ? Invitation : SightOfButton;

    /// <summary>How much of it is over, 0 to 1.</summary>
    public double Share => sight is { } seconds ? Math.Clamp((Time.RealNow - lookedAt) / seconds, 0, 1) : 0;

    public bool IsOver
    {
        get
        {
            if (familiarity == Familiarity.KnownWay)
                return Time.RealNow >= lookedAt + Glance;

            // What is still being counted up can't be read yet.
            if (page.Alive() is { IsTold: false })
            {
                lookedAt = Time.RealNow;
                return false;
            }

            if (PlayerActivity.LastAt > lookedAt)
            {
                lookedAt = PlayerActivity.LastAt;
                sight = null;
            }

            sight ??= page.Alive() is { } shown ? ReadingPace.SecondsFor(shown) : SightOfThing;
            return lookedAt + sight <= Time.RealNow;
        }
    }
}

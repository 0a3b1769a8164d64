using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// The time that the player has to press a button himself before the guide does it for him. Over a way that he knows he is taken at once, and a new
/// button invites him for a moment. A new page stays as long as a slow reader needs; only who lets himself be led sees it for no more than a moment,
/// unless something has been counted up for him there. Whoever looks around with mouse, fingers or keys has a slow reader's time from then on.
/// </summary>
/// <param name="page">Where he is.</param>
/// <param name="familiarity">How well he knows the place.</param>
/// <param name="isHisOwn">He goes such ways himself, and at his own pace.</param>
internal sealed class PlayerPause(MenuPanel? page, Familiarity familiarity, bool isHisOwn)
{
    private const double SightOfPage = 1.6;
    private const double SightOfButton = 0.3;

    /// <summary>So long it invites him who goes his ways himself.</summary>
    private const double Invitation = 1;

    /// <summary>Who looks around does so at least so long, also where little is written.</summary>
    private const double LeastSight = 1.5;

    /// <summary>What still moves can't be hit.</summary>
    private const double Rest = 0.1;

    /// <summary>What is counted up for him is there to be read.</summary>
    private readonly bool isReport = page is { IsTold: false };

    private readonly double made = Time.RealNow;
    private double? lookedAt;
    private double sight;

    public bool IsOver
    {
        get
        {
            if (familiarity == Familiarity.KnownWay)
                return Time.RealNow >= made + Rest;
            if (lookedAt == null)
                Begin();
            else if (PlayerActivity.LastAt > lookedAt)
                Look(PlayerActivity.LastAt);
            return lookedAt + sight <= Time.RealNow;
        }
    }

    /// <summary>What is still being counted up can't be read yet.</summary>
    private void Begin()
    {
        if (page.Alive() is { IsTold: false })
            return;
        Look(Time.RealNow);
        if (familiarity == Familiarity.NewButton)
            sight = isHisOwn ? Invitation : SightOfButton;
        else if (!isHisOwn && !isReport)
            sight = SightOfPage;
    }

    private void Look(double since)
    {
        lookedAt = since;
        sight = Math.Max(LeastSight, page.Alive() is { } shown ? ReadingPace.SecondsFor(shown) : 0);
    }
}

using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Lets the player choose a country on a map. The country with the fewest players is marked with the award that it offers to newcomers.
/// </summary>
public abstract class BornCityMapStep : BornCityStep
{
    private const int SELECTED_DEPTH = 7;
    private const float PulseSeconds = 0.5f;
    private const float AwardSeconds = 2;

    private static readonly Vector3 grown = new(1.05f);

    private static readonly string[] blocks =
        ["Force003_Block", "Force005_Block", "Force006_Block", "Force003_Block_2", "Force005_Block_2", "Force006_Block_2"];

    public Node MapObject;

    /// <summary>Receives taps on the map. The shapes of the regions determine which one was hit.</summary>
    public Node MapCollider;

    /// <summary>Parent of everything that describes the selected city.</summary>
    public Node CityObject;

    public ChooseBornCityMapForce[] States;

    private bool isChoosing;

    protected ChooseBornCityMapForce? Chosen { get; private set; }

    /// <summary>Id of the country that offers an award to new players; 0 if there is no award.</summary>
    protected int AwardForce { get; private set; }

    protected int AwardNumber { get; private set; }

    /// <summary>Whether the server's reply about the award has arrived.</summary>
    protected bool IsAwardKnown { get; private set; }

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        MapObject.Active = false;
        MapCollider.Active = false;
        CityObject.Active = false;
        foreach (var region in States)
            LayOut(region);
        NetHelper.send(NetRpc.Create(MessageId.CSGetForceActive, null, (NetMessage reply) =>
        {
            if (IsDestroyed)
                return;
            if (Util.CheckError(reply) == ErrorCode.NoError && reply.GetData<SCGetForceActive>() is { } favoured)
            {
                AwardForce = (int)favoured.Force;
                AwardNumber = (int)favoured.Award;
            }

            foreach (var region in States)
                region.ShowAward(region.ForceId == AwardForce ? AwardNumber : null);
            IsAwardKnown = true;
            ShowFavoured();
        }));
    }

    public override void Show()
    {
        MapObject.Active = true;
        Gestures.All.Tap += OnTap;
        base.Show();
    }

    public override void Hide()
    {
        Gestures.All.Tap -= OnTap;
        base.Hide();
        MapObject.Active = false;
    }

    protected virtual void ShowFavoured()
    {
    }

    /// <summary>Called when the player has tapped the region of a country.</summary>
    protected abstract void Select(ForceForceData force);

    /// <summary>Sets whether the regions react to taps.</summary>
    protected void LetChoose(bool isOn)
    {
        isChoosing = isOn;
        MapCollider.Active = isOn;
        IsPatient = isOn;
    }

    protected ChooseBornCityMapForce? RegionAt(Vector2 place) =>
        States.OrderByDescending(static region => region.Background.Depth).FirstOrDefault(region => region.HasLandAt(place));

    protected void Choose(ChooseBornCityMapForce region)
    {
        if (ForceForceTable.Instance.findById(region.ForceId) is not { } force)
            return;
        if (Chosen is { } former)
        {
            Tween.StopAll(former.Node);
            former.Background.Depth = former.Depth;
            former.Node.LocalScale = Vector3.One;
            former.Mark(isChosen: false);
        }

        Chosen = region;
        region.Background.Depth = SELECTED_DEPTH;
        region.Mark(isChosen: true);
        Tween.Scale(region.Node, grown, PulseSeconds).Ease(Easing.InOutQuad).Repeat(TweenLoop.PingPong);
        CityObject.Active = true;
        Select(force);
    }

    /// <summary>One of the countries offers an award to players who join it. Shows this award if the player has chosen that country.</summary>
    protected IEnumerator<Wait> PlayAward()
    {
        if (Chosen is not { } region || region.ForceId != AwardForce)
            yield break;
        region.PlayAward();
        yield return Wait.Seconds(AwardSeconds);
        region.ShowAward(null);
    }

    protected void ShowError()
    {
        var open = States.Select(static region => ForceForceTable.Instance.findById(region.ForceId)).Where(static force => force is { CanChoose: true });
        MenuHelper.ShowMessageBoxPage(Util.Fill("LOC_TUTORIAL_CHOOSE_BORN_CITY_1", Util.Listed(open.Select(static force => Util._T(force!.Name)))));
    }

    private static Texture? TextureOf(string block) => ResourceManager.getTexture($"Tutorial/{(blocks.Contains(block) ? block : blocks[0])}");

    /// <summary>Sets the position and the pictures of a country's region on the map. Both come from the design tables.</summary>
    private static void LayOut(ChooseBornCityMapForce region)
    {
        if (TutorialChooseFirstHeroTable.Instance.findByForce(region.ForceId) is not { } row)
            return;
        region.Background.Texture = TextureOf(row.Block);
        region.Background.Size = region.Background.NaturalSize;
        region.Light.SpriteName = row.HighLight;
        region.Name.SpriteName = row.Name;
        region.Node.LocalPosition = new Vector3(row.Position);
        if (ForceForceTable.Instance.findById(region.ForceId) is { } force && HeroHeroClassTable.Instance.findById(force.Leader) is { } lord)
            region.Lord.Text = Util.Fill("LOC_GUIDE_BORN_LORD", Util._T(lord.Name1), Util._T(force.ShortName));
    }

    private void OnTap(Gesture tap)
    {
        if (isChoosing && tap.StartWidget == MapCollider && RegionAt(tap.Position) is { } hit)
            Choose(hit);
    }
}

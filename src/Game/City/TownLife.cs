using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.City;

/// <summary>
/// Moves the people, carts, boats and wheels of a town. They cast no shadows, so that the picture of the static town can be cached.
/// </summary>
public sealed class TownLife : Component
{
    private const float WheelDegreesPerSecond = 24;
    private const float Speed = 2.6f;

    /// <summary>Distance that travellers keep from the middle of the path, so that they can pass each other.</summary>
    private const float Side = 1.3f;
    private const float Turning = 5;

    /// <summary>People on foot sway from side to side by this angle.</summary>
    private const float SwayDegrees = 6;
    private const float SwaysPerUnit = 2.6f;

    /// <summary>
    /// Makes the travellers differ in speed and starting point. This number (the golden ratio) spreads the differences evenly, however many
    /// travellers there are.
    /// </summary>
    private const float GoldenStep = 0.618f;

    private readonly List<Traveller> travellers = [];
    private readonly List<Node> wheels = [];

    public void AddWheel(Model model, Vector3 hub)
    {
        wheels.Add(Place(model));
        wheels[^1].Position = hub;
    }

    public void AddTravellers(Model[] models, int count, Vector3[] way, bool isOnFoot)
    {
        Vector3[] round = [.. way, .. way[1..^1].Reverse()];
        var length = round.Select((point, i) => Vector3.Distance(point, round[(i + 1) % round.Length])).Sum();
        for (var i = 0; i < count; i++)
        {
            var oddity = travellers.Count * GoldenStep % 1;
            var figure = Place(models[travellers.Count % models.Length]);
            figure.Get<ClipPlayer>()?.Play("walk1");
            travellers.Add(new Traveller(figure, round, Speed * (0.8f + oddity * 0.4f), isOnFoot) { Gone = length * (i + oddity) / count });
            travellers[^1].Go(0, turn: 1);
        }
    }

    protected override void OnUpdate()
    {
        foreach (var traveller in travellers)
            traveller.Go(Time.Delta, Math.Min(1, Time.Delta * Turning));
        foreach (var wheel in wheels)
            wheel.LocalRotation = Turns.FromDegrees(new Vector3((float)(Time.Now * WheelDegreesPerSecond % 360), 0, 0));
    }

    private Node Place(Model model)
    {
        var node = model.Place(Node);
        node.Get<MeshRenderer>()!.CastsShadow = false;
        return node;
    }

    /// <param name="round">The points that the traveller passes on the way to their destination and back.</param>
    private sealed class Traveller(Node figure, Vector3[] round, float speed, bool isOnFoot)
    {
        private int leg;
        private Quaternion heading = Quaternion.Identity;

        /// <summary>Distance covered on the current section of the path.</summary>
        public float Gone { get; set; }

        private Vector3 Leg => round[(leg + 1) % round.Length] - round[leg];

        public void Go(float seconds, float turn)
        {
            for (Gone += speed * seconds; Gone >= Leg.Length(); leg = (leg + 1) % round.Length)
                Gone -= Leg.Length();
            var forward = Vector3.Normalize(Leg);
            heading = Quaternion.Slerp(heading, Turns.Towards(forward), turn);
            figure.LocalPosition = round[leg] + forward * Gone + Vector3.Transform(Vector3.UnitX * Side, heading);
            figure.LocalRotation = isOnFoot ? heading * Turns.FromDegrees(new Vector3(0, 0, MathF.Sin(Gone * SwaysPerUnit) * SwayDegrees)) : heading;
        }
    }
}

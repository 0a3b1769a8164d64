namespace Hufu.SiegeField;

/// <summary>Changes the weather of a siege. Long calm periods alternate with storms, which have a dark sky, rain and lightning.</summary>
public sealed class WorldWarSceneLightning : Component
{
    private const float TweenTime = 5;
    private const float LightningLength = 0.6f;
    private const float SecondsOfLastDrops = 2;

    private static readonly (float Least, float Most) calmLength = (300, 600), darkLength = (120, 300), lightningInterval = (5, 15);
    private static readonly Color darkColor = new(0.26f, 0.27f, 0.28f);

    /// <summary>Brightness of the light during a flash of lightning. The values are used one after the other.</summary>
    private static readonly float[] flicker = [4.2f, 1.6f, 3.2f, 2, 1.3f];

    public SiegeLight LightningLight;
    public Node RainEffect;

    private Tween? turning;
    private Voice? rain;
    private float untilLightning;

    public bool IsDark { get; private set; }

    /// <summary>Color of the sunlight while there is no storm.</summary>
    public Color NormalColor { get; private set; } = Color.White;

    /// <summary>Seconds until the next storm begins or the current one ends.</summary>
    public float UntilChange { get; set; } = Any(calmLength);

    /// <summary>Changes the color of the sunlight. During a storm, the change waits until the storm is over.</summary>
    public void Tint(Color color)
    {
        if (color == NormalColor)
            return;
        NormalColor = color;
        LightningLight.Intensity = 1;
        if (!IsDark)
            TurnTo(color);
    }

    protected override void OnUpdate()
    {
        if ((UntilChange -= Time.Delta) < 0)
            Turn();
        if (!IsDark || (untilLightning -= Time.Delta) >= 0)
            return;
        untilLightning = LightningLength + Any(lightningInterval);
        StartTask(Flash());
    }

    protected override void OnDestroy() => rain?.Stop();

    private static float Any((float Least, float Most) range) => float.Lerp(range.Least, range.Most, Chance.Any.NextSingle());

    private void Turn()
    {
        RainEffect.Active = IsDark = !IsDark;
        UntilChange = Any(IsDark ? darkLength : calmLength);
        untilLightning = TweenTime + Any(lightningInterval);
        TurnTo(IsDark ? darkColor : NormalColor);
        rain?.Stop(SecondsOfLastDrops);
        rain = IsDark ? Audio.Play(Const.SoundEffect.RAIN) : null;
        rain?.Loops = true;
    }

    private void TurnTo(Color color)
    {
        var from = LightningLight.Color;
        turning?.Stop();
        turning = Tween.Value(0, 1, TweenTime, share => LightningLight.Color = Color.Lerp(from, color, share), Node);
    }

    private IEnumerator<Wait> Flash()
    {
        Audio.PlayAndForget(Const.SoundEffect.LIGHTNING);
        foreach (var strength in flicker)
        {
            LightningLight.Intensity = strength;
            yield return Wait.Seconds(LightningLength / flicker.Length);
        }

        LightningLight.Intensity = 1;
    }
}

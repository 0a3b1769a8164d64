using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Dissolves the model on its node. The effect starts again each time the node appears.</summary>
public sealed class DissolveTimed : Component
{
    public float DissolveSpeed = 0.5f;

    private float amount;

    protected override void OnEnable() => amount = 0;

    protected override void OnUpdate()
    {
        amount += Time.Delta * DissolveSpeed;
        Node.Get<Renderer>()?.OwnMaterial.Set("_Amount", amount);
    }
}

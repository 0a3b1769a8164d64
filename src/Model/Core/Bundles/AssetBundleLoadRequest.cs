using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>A bundle on its way, with all that it needs. It is done also when it could not be opened.</summary>
public sealed class AssetBundleLoadRequest : IWaitable
{
    private readonly Loading<Bundle>[] parts;

    internal AssetBundleLoadRequest(params Loading<Bundle>[] parts) => this.parts = parts;

    public bool IsDone => Array.TrueForAll(parts, static part => part.IsDone);

    public float Progress => parts.Length == 0 ? 1 : parts.Average(static part => part.Progress);
}

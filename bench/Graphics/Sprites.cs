/*
 * Draws many upright figures as quads of a single mesh, which Move rewrites completely. Only some
 * places change per call, but all quads are added again between Begin and End. Move needs a main
 * camera, whose right and up directions turn the quads towards it.
 */
using System.Numerics;
using Hufu.Engine;

/// <summary>Figures that face the camera, in one mesh.</summary>
internal sealed class Sprites : IScene
{
    private readonly Node node = new("sprites");
    private readonly QuadMesh quads;
    private readonly Vector3[] places;
    private readonly int every;
    private int turn;

    public Sprites(int count, int every)
    {
        this.every = every;
        quads = new QuadMesh(count);
        places = [.. Enumerable.Range(0, count).Select(i => new Vector3(i % 100 - 50, 0, i / 100f))];
        var material = new Material("Custom/Character2d");
        material.Set("_Sprite", new Texture(2, 2, [.. Enumerable.Repeat((byte)255, 16)]));
        node.Add(new MeshRenderer { Mesh = quads.Mesh, Material = material, CastsShadow = false });
    }

    public void Move()
    {
        turn++;
        // With every = 4 and turn = 5, this moves places 1, 5, 9 and so on, so four calls reach
        // them all.
        for (var i = turn % every; i < places.Length; i += every)
            places[i].Y = (turn + i) % 10 * 0.1f;
        var right = Camera.Main!.Right * 0.3f;
        var up = Camera.Main.Up * 0.6f;
        quads.Begin();
        foreach (var place in places)
            quads.Add(place + right, place + right + up, place - right + up, place - right, Vector2.Zero, Vector2.One, 1);
        quads.End();
    }

    public void Dispose() => node.DestroyNow();
}

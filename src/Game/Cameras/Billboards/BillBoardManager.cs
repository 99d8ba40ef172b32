/*
 * Keeps the list of billboards to draw and deals them out to SpriteEntity meshes, which it updates
 * once in each late update. In SimpleCombine, AddSprite and RemoveSprite change the meshes at
 * once. In ZShortCombine they only mark the list as changed, and the late update measures depths
 * and deals everything out anew if something has moved, come or gone. The place of a mesh in
 * _entitys decides its render queue, so the order of that list matters.
 */
namespace Game.Cameras.Billboards;

/// <summary>Draws the billboards, as many as possible at once. What is nearer is drawn later.</summary>
[RunOrder(RunOrder.FollowsCamera)]
public sealed partial class BillBoardManager : ManagerBase
{
    public const string _NameDefine = "BillBoardManager";

    private static BillBoardManager? _instance;
    private static Camera? _mainCamera;

    [Stored] private CombineMode _combineMode = CombineMode.ZShortCombine;
    private readonly List<BillBoardBase> _billBoards = [];
    private readonly List<SpriteEntity> _entitys = [];
    /// <summary>
    /// Set when the list or a depth changes; Combine alone clears it.
    /// </summary>
    private bool _reBuildEntitys;

    public enum CombineMode
    {
        /// <summary>One mesh for each material.</summary>
        SimpleCombine = 0,

        /// <summary>In the order of depth, one mesh for each run of a material.</summary>
        ZShortCombine = 1,
    }

    /// <summary>Null until somebody has asked for it.</summary>
    public static BillBoardManager Instance => _instance == null ? null! : _instance;

    public static Camera? MainCamera
    {
        get
        {
            // The camera found is kept until it equals null; before GraphicsManager is there,
            // Camera.Current serves.
            if (_mainCamera == null) _mainCamera = GraphicsManager.IsInit() ? GraphicsManager.Instance.MainCamera : Camera.Current;
            return _mainCamera;
        }
    }

    public static bool IsInit() => VerifyIsInit(ref _instance);

    public static void Request(Action action)
    {
        // Comes first, so that the action has a manager to work on.
        CreateInstance(null);
        Request(ref _instance, action);
    }

    public static BillBoardManager CreateInstance(Transform? parent) => Begin(CreateInstance(ref _instance, _NameDefine, parent));

    public static BillBoardManager? CreateInstanceOnNode(Node? target) =>
        CreateInstanceOnNode(ref _instance, target) is { } manager ? Begin(manager) : null;

    public void AddSprite(BillBoardBase billboard)
    {
        if (_billBoards.Contains(billboard)) return;
        _billBoards.Add(billboard);
        _reBuildEntitys = true;
        // In ZShortCombine the mark is enough, as the next late update builds the meshes from the
        // list.
        if (_combineMode != CombineMode.SimpleCombine) return;
        var entity = _entitys.Find(entity => entity.Material == billboard.Material) ?? MakeEntity(billboard);
        entity.AddSprite(billboard);
    }

    public void RemoveSprite(BillBoardBase billboard)
    {
        if (!_billBoards.Remove(billboard)) return;
        _reBuildEntitys = true;
        if (_combineMode != CombineMode.SimpleCombine) return;
        foreach (var entity in _entitys)
        {
            if (!entity.RemoveSprite(billboard)) continue;
            if (entity.Count > 0) return;
            // Changing the list inside its own loop is possible only because the method returns
            // right after.
            _entitys.Remove(entity);
            entity.Dispose();
            return;
        }
    }

    protected override void OnCreate() => VerifyUniqueOnInit(ref _instance, this, () => Node.Name = _NameDefine);

    protected override void OnLateUpdate()
    {
        if (_combineMode == CombineMode.ZShortCombine)
        {
            // Depths need a camera; without one the meshes keep their last content. An empty list
            // goes on, so that Combine can drop the meshes left over.
            if (_billBoards.Count > 0 && MainCamera is null) return;
            MeasureDepths();
            if (_reBuildEntitys) Combine();
        }
        // Place 0 holds the nearest run in ZShortCombine and gets the highest queue.
        for (var i = 0; i < _entitys.Count; i++) _entitys[i].Update(i);
    }

    protected override void OnDestroy()
    {
        DropEntities(0);
        VerifyUniqueOnDispose(ref _instance, this);
    }

    private static BillBoardManager Begin(BillBoardManager manager)
    {
        manager._isSetuped = true;
        manager.__init();
        return manager;
    }

    private void MeasureDepths()
    {
        foreach (var billboard in _billBoards)
        {
            // The square sorts just as the distance does and saves the root. OnLateUpdate has made
            // sure of the camera unless the list is empty.
            var depth = Vector3.DistanceSquared(billboard.Transform.Position, MainCamera!.Transform.Position);
            // Compared exactly, so the slightest change of distance leads to a rebuild.
            if (depth == billboard.Depth) continue;
            billboard.Depth = depth;
            _reBuildEntitys = true;
        }
    }

    /// <summary>Nearest first. A mesh that begins with the same material as before is filled anew.</summary>
    private void Combine()
    {
        _reBuildEntitys = false;
        _billBoards.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        // Counts the meshes filled so far. Materials A, A, B, A from near to far give three
        // meshes, since joining the last A to the first two would draw it over B.
        var (used, material) = (0, (Material?)null);
        foreach (var billboard in _billBoards)
        {
            // Skipped without ending the run of the material before it.
            if (billboard.Material is null) continue;
            if (used == 0 || billboard.Material != material)
            {
                material = billboard.Material;
                // From the first mismatch on, all old meshes go, so that MakeEntity appends at
                // exactly this place. With old meshes A, B, A and new runs A, C, the first A is
                // refilled, B and the second A are dropped, and C becomes the second mesh.
                if (used < _entitys.Count && _entitys[used].Material != material) DropEntities(used);
                if (used == _entitys.Count) MakeEntity(billboard);
                else _entitys[used].Clear();
                used++;
            }
            _entitys[used - 1].AddSprite(billboard);
        }
        // Meshes beyond the last run would go on showing old billboards.
        DropEntities(used);
    }

    private SpriteEntity MakeEntity(BillBoardBase billboard)
    {
        var entity = new SpriteEntity(billboard.Material!);
        // The billboard that opens the mesh sets the layer for all that join it.
        entity.Entity.Layer = billboard.Node.Layer;
        entity.Entity.Transform.SetParent(Transform, keepWorld: false);
        _entitys.Add(entity);
        return entity;
    }

    private void DropEntities(int from)
    {
        for (var i = from; i < _entitys.Count; i++) _entitys[i].Dispose();
        _entitys.RemoveRange(from, _entitys.Count - from);
    }
}

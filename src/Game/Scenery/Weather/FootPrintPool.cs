namespace Game.Scenery.Weather;

/// <summary>A ring of footprints: the oldest one is used again, and each disappears after a while.</summary>
public sealed class FootPrintPool
{
    private const int LeastSlots = 2, MostSlots = 1 << 16;

    private readonly int _maxNumber;
    private readonly float _itemLife;
    private readonly Node _footTemplate;
    private readonly Transform _parent;
    private readonly Item?[] _items;
    private int _curCount;

    // The next one goes to the head; from the tail on they can be seen; the oldest of all, seen or not, is at hide.
    private int _curHead, _curTail, _curHide;

    public FootPrintPool(int maxNum, float itemLife, Node template, Transform parent)
    {
        _maxNumber = Math.Clamp(maxNum, LeastSlots, MostSlots);
        (_itemLife, _footTemplate, _parent) = (itemLife, template, parent);
        _items = new Item?[_maxNumber];
    }

    public void Add(Vector3 pos, Quaternion rot)
    {
        var item = _curCount < _maxNumber - 1 ? Make() : TakeOldest();
        item.elapse = 0;
        (item.obj.Transform.Position, item.obj.Transform.Rotation) = (pos, rot);
        item.obj.Active = true;
        _items[_curHead] = item;
        _curHead = Next(_curHead);
    }

    public void Update(float delta)
    {
        var oldest = _curTail;
        for (var i = _curHead; i != oldest;)
        {
            i = Before(i);
            var item = _items[i]!;
            item.elapse += delta;
            if (item.elapse < _itemLife) continue;
            _curTail = Next(i);
            break;
        }
        for (var i = oldest; i != _curTail; i = Next(i)) _items[i]!.obj.Active = false;
    }

    private Item Make()
    {
        _curCount++;
        return new(_footTemplate.Clone(_parent));
    }

    private Item TakeOldest()
    {
        var item = _items[_curHide]!;
        _items[_curHide] = null;
        if (_curTail == _curHide) _curTail = Next(_curTail);
        _curHide = Next(_curHide);
        return item;
    }

    private int Next(int slot) => (slot + 1) % _maxNumber;

    private int Before(int slot) => slot == 0 ? _maxNumber - 1 : slot - 1;

    private sealed class Item(Node obj)
    {
        public readonly Node obj = obj;
        public float elapse;
    }
}

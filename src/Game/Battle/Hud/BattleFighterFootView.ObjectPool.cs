public sealed partial class BattleFighterFootView
{
    /// <summary>Gives back what was released last, and makes more when nothing is left.</summary>
    public sealed class ObjectPool<T> where T : class
    {
        private readonly Stack<T> m_Stack = [];
        private readonly ActionNew m_ActionNew;

        public ObjectPool(ActionNew actionNew)
        {
            if (actionNew is null) Log.Error("[BattleHpView]ObjectPool actionNew is null.");
            m_ActionNew = actionNew!;
        }

        public delegate T ActionNew();

        /// <summary>
        /// Counts what the factory made, not what is in use: with three made and one given back,
        /// countActive is 2.
        /// </summary>
        public int countAll { get; private set; }
        public int countInactive => m_Stack.Count;
        public int countActive => countAll - countInactive;

        public T Get()
        {
            if (m_Stack.TryPop(out var idle)) return idle;
            var made = m_ActionNew();
            // Comes after the call, so a factory that throws leaves the count unchanged.
            countAll++;
            return made;
        }

        public void Release(T element)
        {
            // Compares with the latest release alone, so callers must give back an element once
            // per Get; BattleFighterFootView does so by removing the mark from its dictionary
            // first.
            if (m_Stack.TryPeek(out var top) && ReferenceEquals(top, element))
                GameConsole.Error("Internal error. Trying to destroy object that is already released to pool.");
            else m_Stack.Push(element);
        }
    }
}

-- What is different in town these days. Updates bring another one.
return {}

#pragma once

// Lets every data model join the reply pipeline. Once, before the first request.
void initData();
